# What analytics hears of a first session, in this order, and of the next one.
server on
set AnalyticsFile events.txt
advance 4
tap BoardButton
advance 3
drag c4r4 c4r6
advance 1
print events
expect login user_id QUEST_PASS_RATE SEQUENCE_CONNECT 00.App_Launched 01.Title_Screen 02.Loading_Resources_Finished APP_LAUNCHED
expect APP_LAUNCHED BUTTON_CLICKED SESSION_TIME OBJ_MERGED
pause
restart
advance 3
print events
expect OBJ_MERGED 09.First_Merge_Finished user_property user_property user_property login user_id user_id SEQUENCE_CONNECT APP_LAUNCHED
