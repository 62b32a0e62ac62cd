# What can be done with an item is taught at the workbench, whichever board the player visits first.
save saves/orchard.json
clock 2026-03-02T10:00:00
advance 6
tap ButtonGo
advance 5
print objects TutorialDialog/Content/Text
expect ""
tap ButtonLobby
advance 4
tap BoardButton
advance 4
print objects TutorialDialog/Content/Text
expect "Tap what you no longer need
