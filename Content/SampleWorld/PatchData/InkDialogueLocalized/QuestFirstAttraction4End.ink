@FeedSet TalkBox
@CharOn Left Grace Wave
@Tween charleft_slide
@SetSpeakerByAlias Grace
$dialogue.QuestFirstAttraction4End.1
-> END
