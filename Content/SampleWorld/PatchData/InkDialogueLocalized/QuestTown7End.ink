@FeedSet TalkBox
@CharOn Left Cosmo SayHiL01
@Tween charleft_slide
@SetSpeakerByAlias Cosmo
$dialogue.QuestTown7End.1
-> END
