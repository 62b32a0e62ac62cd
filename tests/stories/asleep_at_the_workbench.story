# The computer sleeps for an hour with the workbench open. The toolbox, of which one thing was taken, is full again.
save saves/tutorial_over.json
advance 3
tap BoardButton
advance 2
drag c4r4 c4r6
advance 0.5
drag c4r6 c4r5
advance 0.5
drag c4r5 c6r5
advance 0.5
tap c6r5
advance 2
print save /DictBoardLocals/Main/BoardItems/5/4/ReachingItemProduct/ProductAmount
expect 59
clock 2026-03-02T11:00:20
advance 1
print save /DictBoardLocals/Main/BoardItems/5/4/ReachingItemProduct/ProductAmount
expect 60
# After a night the title greets the player.
clock 2026-03-02T19:00:00
advance 1.5
print objects LoadingText
expect LoadingText
