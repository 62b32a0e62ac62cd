# The first device links its game to an account. The server has what it was a moment ago, so there is nothing to ask.
server on
device first
save saves/this_device.json
advance 5
back
advance 1
tap BoardButton
advance 3
drag c4r4 c4r6
advance 1
tap ButtonLobby
advance 3
tap Setting/Button
advance 1
tap Link/Button
advance 2
picture link_success.png
tap LinkSuccess/Panel/ButtonOK
advance 3
tap Setting/Button
advance 1
print objects Label
expect Linked
tap Link/Button
advance 2
print objects Panel/ButtonOK
expect ""
# On a second device the player has another game, and chooses the one of the account.
device second
save saves/played_elsewhere_later.json
advance 3
print save /Gold
expect 2100
tap Setting/Button
advance 1
tap Link/Button
advance 2
picture link_choice.png
tap ServerCard
advance 0.3
tap SelectButton
advance 2
# The game is left for a while, and its process ends, before anybody reads the success.
pause
advance 400
resume
advance 3
pause
restart
advance 3
print save /Gold
expect 1250
print serversave /Gold
expect 1250
# On another one he reads it at once, and then the network is gone.
device fourth
save saves/played_elsewhere_later.json
advance 3
tap Setting/Button
advance 1
tap Link/Button
advance 2
tap ServerCard
advance 0.3
tap SelectButton
advance 2
server fault * refused
tap LinkSuccess/Panel/ButtonOK
advance 5
print save /Gold
expect 1250
# He plays on, and when it is back nobody asks which garden is his.
back
advance 1
tap BoardButton
advance 3
drag c4r6 c4r5
advance 1
server fault * none
restart
advance 5
print objects SaveChoice
expect ""
# The server does not take the chosen game, or the player is refused: nothing has changed, and the game goes on.
device third
advance 3.5
tap 270,500
advance 0.6
tap 270,500
advance 0.6
tap 270,500
advance 0.6
tap 270,500
advance 4
back
advance 3
tap Setting/Button
advance 1
server fault save refused
tap Link/Button
advance 2
tap ServerCard
advance 0.3
tap SelectButton
advance 2
tap Dialog/Panel/ButtonOK
advance 1
print save /Gold
expect 0
server fault save none
pause
restart
advance 3
print save /Gold
expect 0
server signin
advance 3
tap Setting/Button
advance 1
tap Link/Button
advance 2
picture link_failed.png
tap Dialog/Panel/ButtonOK
advance 1
tap Setting/Button
advance 1
print objects Label
expect Link account
