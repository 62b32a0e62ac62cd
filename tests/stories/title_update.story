# A newer version is offered; the player closes the notice and plays on.
server version 2000
advance 3
picture title_update.png
tap CloseButton
advance 1
print objects View/Background
expect Background
