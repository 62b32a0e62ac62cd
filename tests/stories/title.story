# The title gives way to the garden by itself; it greets the player again after a restart.
frames 2
print objects LoadingText
expect "garden gate"
advance 2
print objects OutGame/Ground
expect Ground
restart
print objects LoadingText
expect "garden gate"
