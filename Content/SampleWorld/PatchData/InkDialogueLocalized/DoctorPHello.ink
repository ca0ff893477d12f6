@FeedSet TalkBox
@PipoOn Left Opponent SayHiL01
@Tween charleft_slide
@SetSpeakerByAlias Opponent
$dialogue.DoctorPHello.1
$dialogue.DoctorPHello.2
@EndAndPlay FirstTutorialMode
-> END
