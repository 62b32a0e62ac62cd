# Two players on one server find each other, and give each other gifts, while every answer gets lost once: the
# server does what it was asked, and nobody hears of it. "refused" is such an answer.
server on
save saves/letters.json
advance 4
tap ButtonFriends
advance 1
# The keyboard is enough. What is too short, or not heard by the server, she can mend at once.
type A
enter
type d
server fault /user/valid_profile refused
enter
advance 1
enter
advance 1
server fault /user/valid_profile none
type a
enter
advance 1
server fault /user/set_profile refused
tap SetNickname/Panel/Next
advance 1
tap Dialog/Panel/ButtonOK
advance 1
server fault /user/set_profile none
tap SetNickname/Panel/Next
advance 2
print save /ProfileData/NickName
expect Ada
picture two_players_alone.png

# The other one looks for her by name.
device second
save saves/letters.json
advance 4
tap ButtonFriends
advance 1
tap SetNickname/Panel/Input/Field
type "Bo the Builder"
tap SetNickname/Panel/Next
advance 1
tap SetNickname/Panel/Next
advance 2
tap Friends/Panel/Manage
advance 1
tap Pages/Content/Find/Field
type Ada
tap Find/Search
advance 1
server fault /friends/frequest refused
tap FriendRow/Card/Ask
advance 1
tap Dialog/Panel/ButtonOK
advance 1
server fault /friends/frequest none
tap FriendRow/Card/Ask
advance 1
tap Tabs/Line/Requests
advance 2
picture two_players_asked.png
print objects Name
expect Ada

# She accepts; that the answer gets lost does not keep them apart.
device first
advance 4
tap ButtonFriends
advance 1
tap Friends/Panel/Manage
advance 1
tap Tabs/Line/Requests
advance 1
tap FriendRow/Card/Accept
advance 1
server fault /friends/accept refused
tap FriendRow/Card/Accept
advance 1
tap Dialog/Panel/ButtonOK
server fault /friends/accept none
advance 11
back
advance 1
back
advance 1
tap ButtonFriends
advance 2
picture two_players_friends.png
print objects Card/Name
expect Bo the Builder

# A gift whose sending failed can be sent again, and still is one.
server fault /gift/send refused
tap MyList/TakeAll
advance 2
tap MyList/GiveAll
advance 1
tap Dialog/Panel/ButtonOK
advance 2
server fault /gift/send none
tap MyList/GiveAll
advance 3
picture two_players_given.png

# He takes it. The answer gets lost, and the gift is counted all the same, but not twice.
device second
advance 4
tap ButtonFriends
advance 2
picture two_players_gift.png
server fault /gift/receive refused
tap FriendRow/Card/Take
advance 1
tap Dialog/Panel/ButtonOK
advance 1
print save /FriendsData/CurrentPresentCount
expect 0
server fault /gift/receive none
restart
advance 4
tap ButtonFriends
advance 3
picture two_players_taken.png
print save /FriendsData/CurrentPresentCount
expect 1
restart
advance 4
tap ButtonFriends
advance 3
print save /FriendsData/CurrentPresentCount
expect 1
