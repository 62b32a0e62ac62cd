# Something is planted, grows while the game is closed, and brings its wish.
clock 2026-03-02T10:00:00
save saves/first_beds.json
grounds
hold Bed0 1
advance 1
tap CardA
advance 1
tap Confirm
advance 2
print save /MapData/MapSaveDatas/FrontGate/ChangeableObjDatas/0/ImageIndex
expect 0
restart
grounds
print objects Touch
expect ""
clock 2026-03-02T11:30:00
grounds
print objects QuestMark
expect QuestMark
print save /DialogueData/CompletedOneTime
expect [
# The wish has a story, in which he answers.
tap Skip
advance 1
tap UIItem_Dialogue
advance 2
tap Touch
advance 1
tap Skip
advance 3
# What it needs lies on the board: the hand shows the wish. Granted, it has another story, and what he answers
# there brings an errand. The game ends in the middle of it.
follow
advance 1
tap Complete
advance 3
print save /MapData/MapSaveDatas/FrontGate/ChangeableObjDatas
expect {}
print objects FullDialogue/Stage/Default/Text
expect Text
restart
grounds
advance 1
print objects FullDialogue/Stage/Default/Text
expect Text
tap Skip
advance 1
tap UIItem_Dialogue
advance 2
tap Touch
advance 1
tap Skip
advance 2
print save /Quest/Opened
expect 5001
