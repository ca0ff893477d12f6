EXTERNAL GetPlayConditionCount(type, param1, param2, param3, param4)
@FeedSet TalkBox
@CharOn Left Grace Wave
@Tween charleft_slide
@SetSpeakerByAlias Grace
$dialogue.QuestWelcome3.1
{
- GetPlayConditionCount("TutorialFlagTriggered", "21", "=", "1", "") == 0:
    $dialogue.QuestWelcome3.Grace
}
-> END
