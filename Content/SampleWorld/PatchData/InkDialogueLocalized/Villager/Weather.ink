@FeedSet TalkBox
@PipoOn Left Opponent SayHiL01
@Tween charleft_slide
@SetSpeakerByAlias Opponent
$dialogue.Villager.Weather.1
-> END
