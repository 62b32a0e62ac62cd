# Letters are opened once, whatever becomes of the server's answers.
server village
save saves/letters.json
advance 4
picture letters_lobby.png
tap ButtonMailBox
advance 1
picture letters.png
# Two presses are one.
server fault /message/reward refused
tap MailRow/Card/Take
tap MailRow/Card/Take
advance 1
picture letters_failed.png
tap Dialog/Panel/ButtonOK
advance 1
print save /Gold
expect 100
server fault /message/reward none
# The village's letter lies on top and is read first.
tap MailRowMain/Card/Take
advance 1
picture letters_read.png
tap DetailedMail/Panel/Take
advance 0.5
picture letters_taken.png
advance 2
print save /Gold
expect 200
# The first letter was given away, though its answer got lost. After the next login its gifts are there.
pause
restart
advance 4
tap ButtonMailBox
advance 1
print objects Title
expect Coins from the market
picture letters_rest.png
# What was given away already comes without another question.
server fault /message/reward late
tap MailRow/Card/Take
advance 2
print save /Gold
expect 450
