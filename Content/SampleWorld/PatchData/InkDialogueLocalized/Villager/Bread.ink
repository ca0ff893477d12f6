@FeedSet TalkBox
@PipoOn Left Opponent SayHiL01
@Tween charleft_slide
@SetSpeakerByAlias Opponent
$dialogue.Villager.Bread.1
-> END
