import { maker } from './maker';

/** The privacy policy in Swedish, an HTML fragment. After a change, `npx tsx tools/legal/write.ts` renews the page that people read. */
export const privacySv = `
<div>
  <p><strong>Det viktigaste i korthet</strong></p>
  <ul><li>Vorla är till för dig som har fyllt 18 år och vill hålla ordning på ditt hem.</li></ul>
  <ul><li>Det du sparar ligger på den hemserver som din app är ansluten till.</li></ul>
  <ul><li>Den som sköter hemservern ansvarar för att den är säker och säkerhetskopierad.</li></ul>
  <ul><li>${maker.company} utvecklar Vorla och svarar för den här policyn.</li></ul>
  <ul><li>Vi behandlar det du själv skriver in, fotograferar, skannar, laddar upp eller mailar till ditt hem.</li></ul>
  <ul><li>Ditt namn och din e-mailadress behövs för att du ska kunna ha ett konto.</li></ul>
  <ul><li>Personnummer behandlas bara om du skriver in dem eller om de står i dokument som du sparar.</li></ul>
  <ul><li>Kopplar du ett externt konto hämtas bara det som du har godkänt.</li></ul>
  <ul><li>Din position används bara när du ber appen att hitta din adress.</li></ul>
  <ul><li>Uppgifter om ditt hem hämtas från offentliga register bara om du säger ja till det.</li></ul>
  <ul><li>De som du delar ett hem med kan se, ändra och radera allt som finns i hemmet.</li></ul>
  <ul><li>En delad länk kan öppnas av alla som har den, så länge den gäller.</li></ul>
  <ul><li>Vi använder uppgifterna för att tjänsten ska fungera och bli bättre.</li></ul>
  <ul><li>Tips och erbjudanden kan anpassas efter ditt hem, och du kan alltid tacka nej till reklam.</li></ul>
  <ul><li>Vi lämnar bara ut uppgifter till dem som behövs för tjänsten eller som du själv har valt.</li></ul>
  <ul><li>Våra leverantörer får bara använda uppgifterna för vår räkning.</li></ul>
  <ul><li>En del leverantörer kan behandla uppgifter utanför EU och EES.</li></ul>
  <ul><li>Vår kundtjänst tittar bara på dina uppgifter när det behövs för att hjälpa dig.</li></ul>
  <ul><li>Lösenord lagras så att ingen kan läsa dem, inte ens vi.</li></ul>
  <ul><li>Cookies och liknande teknik håller dig inloggad och visar hur appen används.</li></ul>
  <ul><li>Du har rätt att få veta vad som finns sparat om dig.</li></ul>
  <ul><li>Du kan rätta, radera eller ta med dig dina uppgifter.</li></ul>
  <ul><li>När du avslutar ditt konto raderas dina personuppgifter, utom det som lagen kräver att vi sparar.</li></ul>
  <ul><li>Ändrar vi något viktigt i policyn får du veta det innan det börjar gälla.</li></ul>
  <div>&nbsp;</div>
  <p><strong>Fullständig integritetspolicy</strong></p>
  <div>&nbsp;</div>
  <p><strong>1 Allmänt</strong></p>
  <p>
    1.1 Vorla (”tjänsten”) är en app där ett hushåll samlar det som hör till hemmet: dokument, produkter, bilder,
    kvitton, anteckningar, länkar, händelser och sådant som ska göras. Tjänsten utvecklas av
    ${maker.registeredAs('organisationsnummer')}, här kallat ”vi”. Policyn berättar vilka personuppgifter tjänsten
    behandlar, varför den gör det och vad du kan bestämma själv. En personuppgift är allt som kan kopplas till en
    levande person, till exempel ett namn, en adress eller en bild. Punkterna ovan är en sammanfattning för dig som
    har bråttom. De är inte en del av villkoren.
  </p>
  <p>
    1.2 Det du sparar ligger på en hemserver: ett litet program som du, någon i ditt hushåll eller någon annan som
    du litar på kör på en egen dator. Den som sköter servern bestämmer över den och ansvarar för uppdateringar,
    säkerhetskopior och vem som släpps in. Sköter vi servern åt dig gäller policyn även för lagringen där. Sköter du
    den själv kommer vi inte åt det du har sparat. Vet du inte vem som sköter servern, så fråga den som bjöd in dig
    eller hjälpte dig att installera appen.
  </p>
  <p>
    1.3 Tjänsten är till för personer som har fyllt 18 år. När du skapar ett konto godkänner du våra användarvillkor
    och bekräftar att du har läst den här policyn. Då ingår vi ett avtal om att du får använda tjänsten. Sparar du
    uppgifter om andra, till exempel om dina barn, en granne eller en hantverkare, ansvarar du för att det är i sin
    ordning. Spara inte mer om dem än du behöver.
  </p>
  <p>
    1.4 Du kan avsluta ditt konto när du vill i appens inställningar. Då raderas eller avidentifieras dina
    personuppgifter, utom sådant som vi enligt lag måste behålla, till exempel för bokföringen. Hem som bara du har
    tillgång till raderas med allt sitt innehåll. Vill du ha kvar något sparar du ner det först, under hemmets
    inställningar. Hem som du delar med andra finns kvar hos dem, även det som du har lagt in där.
  </p>
  <div>&nbsp;</div>
  <p><strong>2 Vilka uppgifter tjänsten behandlar</strong></p>
  <p>2.1 Uppgifter som du lämnar själv:</p>
  <ul><li>allt som du skriver in, fotograferar, skannar, laddar upp, delar till appen eller mailar till ditt hem</li></ul>
  <ul><li>namn och kontaktuppgifter, som din e-mailadress, och en bild på dig om du vill ha en</li></ul>
  <ul><li>personnummer, om du skriver in dem eller om de står i ett dokument som du sparar</li></ul>
  <ul><li>uppgifter om hemmet och bostaden, som adress, yta, byggår, värdering, försäkring och bolån</li></ul>
  <ul><li>uppgifter om hushållet, som vilka som bor i hemmet och vilka du har bjudit in</li></ul>
  <ul><li>det du berättar för oss när du kontaktar kundtjänst</li></ul>
  <p>
    2.2 Uppgifter som kommer från andra håll. Om tjänsten erbjuder det kan du välja att koppla ett konto hos någon
    annan, till exempel hos din bank. Du ser vad som ska hämtas innan du säger ja, och du kan ta bort kopplingen när
    du vill. Det kan vara uppgifter om:
  </p>
  <ul><li>köp och andra transaktioner</li></ul>
  <ul><li>lån och krediter</li></ul>
  <ul><li>lön, andra inkomster och anställning</li></ul>
  <ul><li>civilstånd och medborgarskap</li></ul>
  <ul><li>annat som rör din ekonomi</li></ul>
  <p>
    Vi kan också hämta uppgifter om ditt hem och dina produkter från offentliga register, öppna webbsidor och
    företag som vi samarbetar med. Det kan vara ritningar, fastighetsuppgifter, bruksanvisningar och produktbilder.
    Loggar du in med ett konto hos någon annan får vi ditt namn och din e-mailadress därifrån.
  </p>
  <p>2.3 Uppgifter som uppstår när du använder tjänsten:</p>
  <ul><li>din position, när du ber appen att hitta din adress</li></ul>
  <ul><li>cookies och statistik om hur tjänsten används</li></ul>
  <ul><li>dina val och vanor i appen, som språk, favoriter och vad du nyligen har öppnat</li></ul>
  <ul><li>teknisk information från din enhet, som modell, operativsystem, appversion, ip-adress och felrapporter</li></ul>
  <ul><li>text som tjänsten läser av i bilder på kvitton och typskyltar, så att du slipper skriva av den</li></ul>
  <p>
    2.4 Vår kundtjänst kan behöva se uppgifter i ditt konto för att hjälpa dig. Det gör vi bara när du har hört av
    dig eller när det krävs för att rätta ett fel, och bara om vi sköter servern eller om du själv skickar
    uppgifterna till oss. Vi sparar inte uppgifter längre än vad som behövs:
  </p>
  <ul><li>Det du har lagt in i ett hem finns kvar tills någon i hemmet raderar det eller hemmet tas bort.</li></ul>
  <ul><li>Ditt namn, din e-mailadress och dina inställningar finns kvar så länge du har ditt konto.</li></ul>
  <ul><li>Länkar som du delar slutar att gälla av sig själva efter en tid.</li></ul>
  <ul><li>Det du skriver till kundtjänst sparar vi så länge vi behöver det för att hjälpa dig.</li></ul>
  <ul><li>Säkerhetskopior kan innehålla raderade uppgifter tills de ersätts av nyare kopior.</li></ul>
  <div>&nbsp;</div>
  <p><strong>3 Varför tjänsten behandlar uppgifterna</strong></p>
  <p>
    3.1 För att ge dig tjänsten och utveckla den. Det är vad vårt avtal med dig går ut på. Uppgifterna behövs för
    att du ska kunna:
  </p>
  <ul><li>skapa ett konto, logga in och få tillbaka ditt konto om du har glömt lösenordet</li></ul>
  <ul><li>spara, hitta och ordna det som hör till hemmet</li></ul>
  <ul><li>dela hemmet, en mapp eller en lista med andra</li></ul>
  <ul><li>få påminnelser, notiser och förslag på sådant som kan vara bra att lägga till</li></ul>
  <ul><li>få hjälp när något krånglar</li></ul>
  <p>
    Vi använder också uppgifter om fel och om hur tjänsten används för att rätta, skydda och utveckla den. Det gör
    vi med stöd av vårt intresse av att ha en säker tjänst som fungerar väl.
  </p>
  <p>
    3.2 För analys och statistik. Vi vill förstå vilka delar av tjänsten som är till nytta och vilka som är svåra
    att hitta. Statistiken handlar om vad som trycks på och öppnas, inte om vad som står i dina dokument och
    anteckningar eller vad som syns på dina bilder. När vi sammanställer den pekar den inte ut dig. Även här stöder
    vi oss på vårt intresse av att göra tjänsten bättre. Vi använder inte statistiken för att fatta beslut om dig.
  </p>
  <p>
    3.3 För tips och erbjudanden som passar dig. Vi kan föreslå sådant som hör ihop med ditt hem, till exempel att
    det är dags att se över ett lån eller att en produkt behöver service. Förslagen bygger på uppgifter som redan
    finns i ditt hem, som vilka apparater du har lagt in och när du köpte dem. Är något ett erbjudande från ett
    annat företag säger vi det tydligt, och företaget får inte veta vem du är om du inte själv går vidare till dem.
  </p>
  <p>
    Du kan när som helst tacka nej till direktmarknadsföring, i appens inställningar eller genom att höra av dig
    till oss. Då slutar vi med den, och du kan fortsätta att använda tjänsten precis som förut.
  </p>
  <div>&nbsp;</div>
  <p><strong>4 Tredje part</strong></p>
  <p>
    4.1 Vi anlitar företag som hjälper oss att driva tjänsten. De är våra personuppgiftsbiträden. De får bara
    behandla uppgifterna enligt våra instruktioner, och vi har avtal med dem om det. De hjälper oss att:
  </p>
  <ul><li>skicka mail och notiser, till exempel inbjudningar och påminnelser</li></ul>
  <ul><li>lagra uppgifter och säkerhetskopior, när det är vi som sköter servern</li></ul>
  <ul><li>ta emot felrapporter och statistik om hur appen används</li></ul>
  <ul><li>svara på frågor från dig som använder tjänsten</li></ul>
  <p>
    4.2 Vissa funktioner använder tjänster utanför Vorla. De får bara veta det som behövs för att svara:
  </p>
  <ul><li>När du söker en adress går sökningen till en karttjänst.</li></ul>
  <ul><li>När appen föreslår ett land frågar den en tjänst som känner igen var en ip-adress hör hemma.</li></ul>
  <ul><li>När du sparar en länk till en video hämtas titel och bild från videotjänsten.</li></ul>
  <ul><li>När du ställer en fråga till assistenten skickas den till en tjänst som skriver svaret. Skriv inget där som du vill hålla för dig själv.</li></ul>
  <ul><li>När du loggar in med ett konto hos någon annan får de veta att du använder Vorla.</li></ul>
  <p>
    4.3 Vi kan lämna ut uppgifter till samarbetspartner när du har bett om något från dem eller har godkänt det. Vi
    lämnar också ut uppgifter när en lag, en domstol eller en myndighet kräver det. Den som tar emot uppgifterna på
    det sättet ansvarar själv för hur de behandlas. De som du har bjudit in till ett hem ser allt i det hemmet, och
    den som har en delad länk ser det som länken visar.
  </p>
  <p>
    4.4 Vi försöker att behandla uppgifter inom EU och EES. Om en leverantör behandlar dem i ett annat land ser vi
    till att de skyddas på det sätt som EU:s regler kräver, till exempel genom kommissionens standardavtal. Läs mer
    på
    <a href="https://commission.europa.eu/law/law-topic/data-protection_sv">EU-kommissionens sidor om dataskydd</a>.
  </p>
  <div>&nbsp;</div>
  <p><strong>5 Ändringar av policyn</strong></p>
  <p>
    Vi kan behöva ändra policyn, till exempel när tjänsten får nya funktioner eller när en lag ändras. Den senaste
    versionen finns alltid i appen och på <a href="${maker.privacyPage}">vår webbplats</a>. Är ändringen viktig för
    dig berättar vi om den i appen eller via e-mail innan den börjar gälla. Vi börjar aldrig använda uppgifter som
    vi redan har till något helt nytt utan att du får veta det. Vill du inte godta den kan du avsluta ditt konto och
    ta med dig det du har sparat.
  </p>
  <div>&nbsp;</div>
  <p><strong>6 Skydd av personuppgifter</strong></p>
  <p>
    Vi skyddar dina uppgifter mot att förloras, ändras eller läsas av någon som inte ska ha dem. Lösenord lagras så
    att de inte kan läsas, och servern kontrollerar varje gång att du har rätt till det hem som du öppnar. På
    telefonen kan du låsa appen med kod eller fingeravtryck. Bara de av våra medarbetare som behöver uppgifter för
    sitt arbete får se dem. Du hjälper till genom att välja ett bra lösenord, hålla hemservern uppdaterad och
    säkerhetskopierad och bara dela ditt hem med personer som du litar på. Kan servern nås från internet ska
    anslutningen vara krypterad, så att adressen börjar med https. Skulle något allvarligt ändå hända berättar vi
    det för dig och anmäler det till Integritetsskyddsmyndigheten.
  </p>
  <div>&nbsp;</div>
  <p><strong>7 Cookies och liknande teknik</strong></p>
  <p>
    7.1 En cookie är en liten textfil som sparas på din enhet. Appen använder cookies och liknande lagring till det
    här:
  </p>
  <ul><li>hålla dig inloggad, så att du slipper skriva ditt lösenord varje gång</li></ul>
  <ul><li>minnas dina val, som språk, favoriter och hur du vill se dina mappar</li></ul>
  <ul><li>ha en kopia av det du nyss tittade på, så att appen startar snabbt och kan visas utan uppkoppling</li></ul>
  <ul><li>förstå hur tjänsten används, så att vi kan göra den bättre</li></ul>
  <p>
    Du kan radera det som har sparats i din enhet eller webbläsare, men då behöver du logga in igen. Läs mer på
    <a href="${maker.cookiePage}">vår sida om cookies</a>.
  </p>
  <p>
    7.2 Kopplar du ett konto via en extern tjänst för bankuppgifter använder den sina egna cookies. Läs mer på
    <a href="${maker.bankDataCookiePage}">den tjänstens sida om cookies</a>.
  </p>
  <div>&nbsp;</div>
  <p><strong>8 Dina rättigheter och hur du når oss</strong></p>
  <p>8.1 Det mesta kan du göra själv i appen. Du har också rätt att be oss om det här:</p>
  <ul><li>Tillgång: få veta vilka uppgifter vi behandlar om dig och få en kopia av dem.</li></ul>
  <ul><li>Rättelse: få uppgifter ändrade som är fel eller saknar något.</li></ul>
  <ul><li>Radering: få uppgifter borttagna som inte längre behövs eller som vi inte har rätt att ha.</li></ul>
  <ul><li>Begränsning: få behandlingen pausad medan vi reder ut om uppgifterna stämmer.</li></ul>
  <ul><li>Invändning: säga nej till reklam, och till behandling som bygger på vårt eget intresse.</li></ul>
  <ul><li>Flytt: få ut dina uppgifter i ett format som går att ta med till en annan tjänst.</li></ul>
  <p>
    8.2 Hör av dig till vårt dataskyddsombud om du vill använda dina rättigheter eller undrar över något. Berätta
    vad det gäller och vilken e-mailadress du har i appen, men skicka inte ditt lösenord. Det kostar inget, och vi
    svarar inom en månad. Vi kan behöva kontrollera att det är du som frågar. Sköter någon annan din hemserver är
    det den personen som kan ta fram eller radera det som finns på den.
  </p>
  <p>
    8.3 Tycker du att vi gör fel vill vi gärna få veta det först, så att vi kan rätta till det. Du har alltid rätt
    att klaga hos Integritetsskyddsmyndigheten, som ser till att reglerna om personuppgifter följs.
  </p>
  <div>&nbsp;</div>
  <p>${maker.registeredAs('organisationsnummer')}</p>
  <p>Dataskyddsombudet</p>
  ${
    maker.address &&
    `<p>${maker.address}</p>
  `
  }<p><a href="mailto:${maker.mail}?subject=Personuppgifter">${maker.mail}</a>, med ämnet ”Personuppgifter”</p>
  <div>&nbsp;</div>
  <p>Integritetsskyddsmyndigheten</p>
  <p>Box 8114, 104 20 Stockholm</p>
  <p><a href="https://www.imy.se">www.imy.se</a></p>
</div>
`;
