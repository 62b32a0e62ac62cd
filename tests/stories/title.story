# The title gives way to the cottage by itself; it greets the player again after a restart.
frames 2
print objects LoadingText
expect "garden gate"
advance 2
print objects View/Background
expect Background
restart
print objects LoadingText
expect "garden gate"
