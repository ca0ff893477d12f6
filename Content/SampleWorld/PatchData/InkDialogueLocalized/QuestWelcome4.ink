@FeedSet TalkBox
@CharOn Left Grace Wave
@Tween charleft_slide
@SetSpeakerByAlias Grace
$dialogue.QuestWelcome4.1
-> END
