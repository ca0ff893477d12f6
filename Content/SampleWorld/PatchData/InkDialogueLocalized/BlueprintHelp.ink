@FeedSet TalkBox
@CharOn Left Oky CuriousR
@Tween charleft_slide
@SetSpeakerByAlias Oky
$dialogue.BlueprintHelp.1
* [$dialogue.BlueprintHelp.Yes]
    @EndAndPlay BlueprintBuildHelp
* [$dialogue.BlueprintHelp.No]
- -> END
