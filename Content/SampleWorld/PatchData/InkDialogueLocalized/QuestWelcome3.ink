@FeedSet TalkBox
@CharOn Left Grace Wave
@Tween charleft_slide
@SetSpeakerByAlias Grace
$dialogue.QuestWelcome3.1
-> END
