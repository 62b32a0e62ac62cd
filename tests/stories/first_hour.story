# A new player reads nothing: he does what the hand shows, from the icon to the first chest. The game ends between
# every two lessons, and he finds himself where he was.
clock 2026-03-02T10:00:00
advance 3
tap 270,500
restart
advance 3
tap 270,500
advance 0.6
tap 270,500
advance 0.6
tap 270,500
advance 0.6
tap 270,500
advance 3
# Two of a kind become one, also out of a web, until there is a toolbox.
follow
pause
restart
advance 3
# The hand also leads back to the board.
follow
advance 3
follow
pause
restart
advance 3
tap BoardButton
advance 1
follow
pause
restart
advance 3
tap BoardButton
advance 3
# What comes out of it is merged and handed over.
follow
pause
restart
advance 3
tap BoardButton
advance 1
follow
advance 1.5
pause
restart
advance 3
tap BoardButton
advance 1
follow
advance 1
print save /Gold
expect 20
pause
restart
advance 3
tap BoardButton
advance 1
follow 2
pause
restart
advance 3
tap BoardButton
advance 1
follow
advance 1
print save /Gold
expect 40
pause
restart
advance 3
tap BoardButton
advance 1
follow 4
pause
restart
advance 3
tap BoardButton
advance 1
follow 3
pause
restart
advance 3
tap BoardButton
advance 1
follow
advance 2
print save /Gold
expect 80
# The coins are for the cottage.
pause
restart
advance 3
tap BoardButton
advance 3
follow
advance 2
pause
restart
advance 3
follow
advance 1
pause
restart
advance 3
advance 2
follow
advance 2.5
advance 2
pause
restart
advance 3
tap BoardButton
advance 1
follow
pause
restart
advance 3
tap BoardButton
advance 1
follow
advance 1
print save /Gold
expect 120
follow
advance 2
follow
advance 1
follow
advance 2
# He is free now, and furnishes the rest. That brings a level, and a chest with it.
pause
restart
advance 3
tap IconActivated
advance 0.6
tap UIObjects/Panel/Buy
advance 3
pause
restart
advance 3
tap IconActivated
advance 3
tap IconActivated
advance 0.6
tap UIObjects/Panel/Buy
advance 3
pause
restart
advance 3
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
pause
restart
advance 3
tap IconActivated
advance 0.6
tap UIObjects/Panel/Buy
advance 4
tap 270,500
advance 0.6
tap 270,500
advance 0.6
tap 270,500
advance 0.6
advance 5
tap ButtonContinue
advance 4
tap EpisodeUnlock/Panel/ButtonUnlock
advance 4
tap 270,500
advance 0.6
tap 270,500
advance 0.6
tap 270,500
advance 0.6
advance 2
tap BoardButton
advance 3
pause
restart
advance 3
tap BoardButton
advance 1
follow
advance 1.5
pause
restart
advance 3
tap BoardButton
advance 1
follow
advance 1
follow
print save /Tutorial/TutorialStep/OpenChest
expect true
