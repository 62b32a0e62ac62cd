# From the garden to the board: two equal items become one, and what it is next to shows up.
save saves/tutorial_over.json
advance 3
tap BoardButton
advance 2
drag c4r4 c4r6
advance 0.5
drag c4r6 c4r5
advance 0.5
print board
expect "#t1  .    b3   .    #b3"
# A third one of its kind frees the next: it stands in its web until something equal is dropped on it.
drag c4r5 c6r5
advance 0.5
print board
expect "b4"
# What was merged is selected, so a tap makes the producer work.
tap c6r5
advance 2
print save /Energy
expect 99
tap ButtonLobby
advance 3
print objects BoardButton
expect BoardButton
