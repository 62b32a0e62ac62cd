# A new player reads nothing: he does what the hand shows, from the icon to the first chest. The game ends between
# every two lessons, and he finds himself where he was.
clock 2026-03-02T10:00:00
advance 3
tap 270,500
restart
advance 3
taps 270,500 4 36
advance 3
# Two of a kind become one, also out of a web, until there is a toolbox.
follow
return room
# The hand also leads back to the board.
follow
advance 3
follow
return board
follow
return board
advance 3
# What comes out of it is merged and handed over.
follow
return board
follow
advance 1.5
return board
follow
advance 1
print save /Gold
expect 20
return board
follow 2
return board
follow
advance 1
print save /Gold
expect 40
return board
follow 4
return board
follow 3
return board
follow
advance 2
print save /Gold
expect 80
# The coins are for the cottage.
return board
advance 3
follow
advance 2
return room
follow
advance 1
# Who closes the window is led to it again.
tap 100,800
return room
follow
advance 1
follow
advance 1
print save /Gold
expect 65
follow
advance 2
return board
follow
return board
follow
advance 1
print save /Gold
expect 105
follow
advance 2
follow
advance 1
# Two quick taps open what stands there already instead, which is not to be bought: the hand leads back.
taps 237,617 2 8
advance 1
follow
advance 1
follow
advance 1
follow
advance 2
# He is free now, and furnishes the rest. That brings a level, and a chest with it.
return room
tap IconActivated
advance 3
tap IconActivated
advance 0.6
tap UIObjects/Panel/Buy
advance 3
return room
tap IconActivated
advance 0.6
tap UIObjects/Panel/Buy
advance 3
tap IconActivated
advance 0.6
tap UIObjects/Panel/Buy
advance 3
print save /Level
expect 2
return room
tap IconActivated
advance 0.6
tap UIObjects/Panel/Buy
advance 4
taps 270,500 3 36
advance 5
tap ButtonContinue
advance 4
tap EpisodeUnlock/Panel/ButtonUnlock
advance 4
taps 270,500 3 36
advance 2
tap BoardButton
advance 3
return board
follow
advance 1.5
return board
follow
advance 1
follow
print save /Tutorial/TutorialStep/OpenChest
expect true
