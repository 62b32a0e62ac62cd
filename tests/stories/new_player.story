# A new player begins with nothing but a little, and finds all he did again after he was away.
clock 2026-03-02T10:00:00
advance 3
print save
expect Gold": 0,
expect Jewel": 100,
expect Exp": 0,
expect Level": 1,
expect Energy": 100,
expect InventoryAmount": 5,
expect IsFirstPlay": 1,
# What a producer takes, two hours give back.
advance 0.5
tap 270,500
advance 0.6
tap 270,500
advance 0.6
tap 270,500
advance 0.6
tap 270,500
advance 3
drag c4r4 c4r6
advance 0.5
drag c4r6 c4r5
advance 0.5
drag c4r5 c6r5
advance 0.5
tap c6r5
advance 2
print save /Energy
expect 99
advance 7200
print save /Energy
expect 100
# Once he has been taught, enough experience for a level comes within minutes, and coins with it.
save saves/tutorial_over.json
advance 3
tap BoardButton
advance 2
play 4 fingers
expect "level 2"
print save /Gold
pause
restart
advance 3
same
print save /Exp
pause
restart
advance 3
same
print save /Level
expect 2
tap BoardButton
advance 2
print board
pause
restart
advance 3
tap BoardButton
advance 2
same
