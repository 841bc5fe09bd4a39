import { maker } from './maker';

/** The privacy policy in English, an HTML fragment. After a change, `npx tsx tools/legal/write.ts` renews the page that people read. */
export const privacyEn = `
<div>
  <p><strong>1 General</strong></p>
  <ul><li>Vorla is for people over 18 who want to keep their home in order.</li></ul>
  <ul><li>What you save is kept on the home server that your app is connected to.</li></ul>
  <ul><li>You can close your account whenever you like.</li></ul>
  <p>
    1.1 Vorla (“the service”) is an app in which a household keeps what belongs to its home: documents, products,
    photos, receipts, notes, links, events and things to do. The service is developed by
    ${maker.registeredAs('company registration number')}, called “we” here. This policy tells you which personal
    data the service handles, why it does so and what you can decide yourself. Personal data is anything that can be
    connected to a living person, such as a name, an address or a photo. The bullet points under each heading are a
    summary for those in a hurry. They are not part of the terms.
  </p>
  <p>
    1.2 What you save is kept on a home server: a small program that you, somebody in your household or somebody
    else you trust runs on a computer of their own. Whoever looks after the server is in charge of it and
    responsible for updates, backups and who is let in. If we look after the server for you, this policy covers what
    is stored there too. If you look after it yourself, we cannot reach what you have saved. If you don’t know who
    looks after the server, ask the person who invited you or helped you to install the app.
  </p>
  <p>
    1.3 The service is for adults over 18. When you create an account you accept our terms of service and confirm
    that you have read this policy. This forms an agreement between us about your use of the service. If you save
    information about others, such as your children, a neighbour or a plumber, it is up to you to make sure that you
    may do so. Save no more about them than you need.
  </p>
  <p>
    1.4 You can close your account at any time in the settings of the app. Your personal data is then deleted or
    made anonymous, except for what the law requires us to keep, for instance for our accounts. Homes that only you
    have access to are deleted with everything in them. If there is something you want to keep, save it first, under
    the settings of the home. Homes that you share with others stay with them, and so does what you have added
    there.
  </p>
  <div>&nbsp;</div>
  <p><strong>2 What data the service stores and analyses</strong></p>
  <ul><li>We store what you enter, photograph, scan, upload or e-mail to your home.</li></ul>
  <ul><li>If you connect an outside account, we only fetch what you have agreed to.</li></ul>
  <ul><li>Your position is only used when you ask the app to find your address.</li></ul>
  <ul><li>Our support staff only look at your data when they need to in order to help you.</li></ul>
  <p>2.1 Data that you give us:</p>
  <ul><li>everything you enter, photograph, scan, upload, share to the app or e-mail to your home</li></ul>
  <ul><li>your name and contact details, such as your e-mail address, and a picture of you if you want one</li></ul>
  <ul><li>national identity numbers, if you enter them or if they appear in a document that you save</li></ul>
  <ul><li>information about the home and the residence, such as address, size, value, insurance and mortgage</li></ul>
  <ul><li>information about the household, such as who lives there and whom you have invited</li></ul>
  <ul><li>what you tell us when you contact our support</li></ul>
  <p>
    2.2 Data from elsewhere. If the service offers it, you can choose to connect an account that you have with
    somebody else, such as your bank. You see what will be fetched before you say yes, and you can remove the
    connection whenever you like. It may be data about:
  </p>
  <ul><li>purchases and other transactions</li></ul>
  <ul><li>loans and credit</li></ul>
  <ul><li>salary, other income and employment</li></ul>
  <ul><li>civil status and citizenship</li></ul>
  <ul><li>other parts of your finances</li></ul>
  <p>
    We may also collect information about your home and your products from public records, public web pages and
    companies we work with. It may be blueprints, property details, manuals and product photos. If you sign in with
    an account that you have with somebody else, we get your name and e-mail address from there.
  </p>
  <p>2.3 Data that comes from using the service:</p>
  <ul><li>your position, when you ask the app to find your address</li></ul>
  <ul><li>cookies and statistics about how the service is used</li></ul>
  <ul><li>your preferences and habits in the app, such as language, favourites and what you opened recently</li></ul>
  <ul><li>technical information from your device, such as model, operating system, app version, IP address and error reports</li></ul>
  <ul><li>the text in photos of receipts and data plates, which the service reads so that you don’t have to type it</li></ul>
  <p>
    2.4 Our support staff may need to see data in your account to help you. They only do so when you have contacted
    us or when it is needed to fix an error, and only if we look after the server or if you send us the data
    yourself. We don’t keep data for longer than we need to:
  </p>
  <ul><li>What you have added to a home stays until somebody in the home deletes it or the home is removed.</li></ul>
  <ul><li>Your name, your e-mail address and your settings stay for as long as you have an account.</li></ul>
  <ul><li>What you write to our support stays for as long as we need it to help you.</li></ul>
  <ul><li>Backups may hold deleted data until newer ones replace them.</li></ul>
  <div>&nbsp;</div>
  <p><strong>3 Why we need the information</strong></p>
  <ul><li>We need it to give you the service and to make it better.</li></ul>
  <ul><li>Tips and offers can be chosen to suit your home.</li></ul>
  <ul><li>You can always say no to marketing.</li></ul>
  <p>
    3.1 To give you the service and to develop it. This is what our agreement with you is about. We need the
    information so that you can:
  </p>
  <ul><li>create an account, sign in, and get back in if you have forgotten your password</li></ul>
  <ul><li>save, find and arrange what belongs to your home</li></ul>
  <ul><li>share the home, a folder or a list with others</li></ul>
  <ul><li>get reminders, notifications and suggestions of what may be good to add</li></ul>
  <ul><li>get help when something doesn’t work</li></ul>
  <p>
    We also use information about errors and about how the service is used to fix, protect and develop it. We do so
    because we have a legitimate interest in a safe service that works well.
  </p>
  <p>
    3.2 For analysis and statistics. We want to understand which parts of the service are useful and which are hard
    to find. The statistics are about what people press and open, not about what your documents and notes say or
    what your photos show. Once they have been put together, they don’t point to you. Here too we rely on our
    interest in making the service better. We don’t use the statistics to make decisions about you.
  </p>
  <p>
    3.3 For tips and offers that suit you. We may suggest things that have to do with your home, for instance that
    it is time to review a loan or that an appliance needs servicing. The suggestions are based on what is already
    in your home, such as which appliances you have added and when you bought them. If something is an offer from
    another company, we say so clearly, and the company doesn’t learn who you are unless you go on to them yourself.
    You can refuse direct marketing at any time, in the settings of the app or by contacting us. We then stop, and
    you can go on using the service just as before.
  </p>
  <div>&nbsp;</div>
  <p><strong>4 Third parties</strong></p>
  <ul><li>Companies that help us may only use your data on our behalf.</li></ul>
  <ul><li>Some functions ask services outside Vorla.</li></ul>
  <ul><li>If data leaves the EU and EEA, it must be protected just as well there.</li></ul>
  <p>
    4.1 We hire companies that help us to run the service. They are our processors. They may only handle the data as
    we instruct them, and we have agreements with them about it. They help us to:
  </p>
  <ul><li>send e-mail and notifications, such as invitations and reminders</li></ul>
  <ul><li>store data and backups, when we look after the server</li></ul>
  <ul><li>receive error reports and statistics about how the app is used</li></ul>
  <ul><li>answer questions from the people who use the service</li></ul>
  <p>4.2 Some functions use services outside Vorla. They only learn what they need to know in order to answer:</p>
  <ul><li>When you search for an address, the search goes to a map service.</li></ul>
  <ul><li>When the app suggests a country, it asks a service that knows where an IP address belongs.</li></ul>
  <ul><li>When you save a link to a video, its title and picture are fetched from the video service.</li></ul>
  <ul><li>When you ask the assistant a question, it is sent to a service that writes the answer. Don’t write anything there that you want to keep to yourself.</li></ul>
  <ul><li>When you sign in with an account that you have with somebody else, they learn that you use Vorla.</li></ul>
  <p>
    4.3 We may disclose data to partners when you have asked for something from them or have agreed to it. We also
    disclose data when a law, a court or an authority requires it. Whoever receives the data in this way is
    responsible for how they handle it.
  </p>
  <p>
    4.4 We try to handle data within the EU and EEA. If a processor handles it in another country, we make sure that
    it is protected as the rules of the EU require, for instance through the standard contracts of the European
    Commission. Read more on
    <a href="https://commission.europa.eu/law/law-topic/data-protection_en">the Commission’s pages about data protection</a>.
  </p>
  <div>&nbsp;</div>
  <p><strong>5 Sharing information with others</strong></p>
  <ul><li>The people you share a home with can see, change and delete everything in it.</li></ul>
  <ul><li>A shared link can be opened by anyone who has it, for as long as it works.</li></ul>
  <p>
    You decide whom you share with. Somebody you invite to a home gets access to all of it, including what you saved
    before they came, and can add, change and delete things. Everybody in the home can see who the others are. You
    can also share a folder or a list with a link. Anyone who has the link can open it without an account, and can
    pass it on, so only send it to people you trust. Links stop working by themselves after a while. We cannot take
    back what somebody has already saved or copied.
  </p>
  <div>&nbsp;</div>
  <p><strong>6 Change of policy</strong></p>
  <ul><li>If we change something important, you will know before it takes effect.</li></ul>
  <p>
    We may need to change this policy, for instance when the service gets new functions or when a law changes. The
    latest version is always in the app and on <a href="${maker.privacyPage}">our web site</a>. If the change
    matters to you, we tell you in the app or by e-mail before it takes effect. If you don’t want to accept it, you
    can close your account and take what you have saved with you.
  </p>
  <div>&nbsp;</div>
  <p><strong>7 Protection of personal data</strong></p>
  <ul><li>Passwords are stored so that nobody can read them, not even us.</li></ul>
  <ul><li>Whoever looks after the home server must keep it safe and backed up.</li></ul>
  <p>
    We protect your data from being lost, changed or read by somebody who shouldn’t have it. The server checks every
    time that you have the right to the home you open. On your phone you can lock the app with a pass code or your
    fingerprint. Only staff who need the data for their work may see it. You help by choosing a good password, by
    keeping the home server updated and backed up, and by sharing your home only with people you trust. If the
    server can be reached from the internet, the connection should be encrypted, so that its address begins with
    https. Should something serious happen all the same, we tell you and report it to the data protection authority.
  </p>
  <div>&nbsp;</div>
  <p><strong>8 Cookies and similar techniques</strong></p>
  <ul><li>They keep you signed in and show us how the app is used.</li></ul>
  <p>8.1 A cookie is a small text file that is saved on your device. The app uses cookies and similar storage to:</p>
  <ul><li>keep you signed in, so that you don’t have to enter your password every time</li></ul>
  <ul><li>remember your choices, such as language, favourites and how you want to see your folders</li></ul>
  <ul><li>keep a copy of what you looked at recently, so that the app starts quickly and works without a connection</li></ul>
  <ul><li>understand how the service is used, so that we can make it better</li></ul>
  <p>
    8.2 You can delete what has been saved in your device or browser, but then you need to sign in again. Read more
    on <a href="${maker.cookiePage}">our page about cookies</a>.
  </p>
  <div>&nbsp;</div>
  <p><strong>9 Rights and contact information</strong></p>
  <ul><li>You have the right to know what is stored about you.</li></ul>
  <ul><li>You can correct it, delete it or take it with you.</li></ul>
  <p>9.1 You can do most things yourself in the app. You also have the right to ask us for this:</p>
  <ul><li>Access: find out which data we handle about you, and get a copy of it.</li></ul>
  <ul><li>Correction: have data changed that is wrong or incomplete.</li></ul>
  <ul><li>Deletion: have data removed that is no longer needed or that we have no right to keep.</li></ul>
  <ul><li>Restriction: have our handling of the data paused while we find out whether it is correct.</li></ul>
  <ul><li>Objection: say no to marketing, and to what we do because of our own interests.</li></ul>
  <ul><li>Portability: get your data in a form that you can take to another service.</li></ul>
  <p>
    9.2 Contact our data protection officer if you want to use your rights or have a question. Tell us what it is
    about and which e-mail address you use in the app, but don’t send your password. It costs nothing, and we answer
    within a month. We may need to check that it is really you. If somebody else looks after your home server, it is
    that person who can find or delete what is on it.
  </p>
  <p>
    9.3 If you think that we are doing something wrong, we would like to hear about it first, so that we can put it
    right. You always have the right to complain to the Swedish Authority for Privacy Protection, or to the
    authority where you live.
  </p>
  <div>&nbsp;</div>
  <p>
    ${maker.registeredAs('company registration number')}<br>
    Data protection officer<br>
    ${
      maker.address &&
      `${maker.address}<br>
    `
    }<a href="mailto:${maker.mail}?subject=Personal%20data">${maker.mail}</a>
  </p>
  <p>
    Integritetsskyddsmyndigheten (the Swedish Authority for Privacy Protection)<br>
    Box 8114, 104 20 Stockholm, Sweden<br>
    <a href="https://www.imy.se/en">www.imy.se/en</a>
  </p>
</div>
`;
