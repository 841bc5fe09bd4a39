#!/bin/sh
# The browser of the stories. For each window it would load the page that lies below its address bar when somebody types
# there, which takes two seconds of computing. So that feature joins those that the runner switches off already. And no
# story lasts long enough to win back what it takes to compile the most used functions a second and a third time.
for argument; do
  shift
  case $argument in --disable-features=*) argument="$argument,WebUIOmniboxPopup,WebUIOmniboxAimPopup" ;; esac
  set -- "$@" "$argument"
done
exec "$CHROMIUM_PATH" --js-flags=--no-maglev,--no-turbofan "$@"
