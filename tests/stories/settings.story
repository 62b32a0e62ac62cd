# What a player can set, and that it stays so.
server on
save saves/out_of_energy.json
advance 4
# Another game is offered while there is no energy.
tap Promotion/Button
advance 1
picture settings_promotion.png
back
advance 1
tap Setting/Button
advance 1
picture settings.png
tap Switches/Music
tap Switches/Vibration
tap Doors/Notification
advance 1
tap Sources/Flowerpot
tap Sources/Terrarium
tap Switches/Chest
picture settings_notices.png
back
advance 1
# The language in use cannot be chosen, another one begins the game anew in it.
tap Doors/Language
advance 1
picture settings_language.png
tap Language2/Choose
advance 1
tap Request/Panel/ButtonCancel
advance 1
tap Language2/Choose
advance 1
tap Request/Panel/ButtonOK
advance 4
tap Setting/Button
advance 1
print objects Label
expect 설정
picture settings_korean.png
tap Doors/Notification
advance 1
picture settings_notices_korean.png
pause
restart
frames 2
print objects LoadingText
expect 중…
advance 3
print save /Settings
expect SelectedLanguage": "korean"
expect OptionBGM": false
expect OptionSoundEffect": true
expect OptionHaptic": false
expect OptionNotification_Chest": false
expect Flowerpot": true
expect Terrarium": false
tap Setting/Button
advance 1
tap Doors/Language
advance 1
tap Language1/Choose
advance 1
tap Request/Panel/ButtonOK
advance 4
tap Setting/Button
advance 1
print objects Label
expect Settings
