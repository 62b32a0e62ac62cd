# The talk that opens the game is cut off at its second line, and goes on from there.
advance 4
tap 270,500
advance 1
print objects Speaking/Balloon/Message
kill
frames 2
advance 4
same
expect nineteen years
