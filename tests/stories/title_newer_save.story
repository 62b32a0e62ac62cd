# The saved game was written by a newer program: this one must not touch it.
save saves/newer_program.json
set StoreHost https://store.example
advance 3
print objects Update/Panel/UpdateButton/Label
expect Update
picture title_newer_save.png
advance 60
print objects LoadingText
expect LoadingText
