#pragma once

namespace Nimb::Game {

// What stories can ask for, such as "@CharOn Left Cosmo SayHiL01". Each comment tells what a command takes, in brackets
// what it can do without. Seconds may have fractions.
enum class DialogueFuncType {
    None,
    WaitForAllFuncComplete,
    // Seconds.
    Delay,
    // Old scripts say it for Delay.
    AutoStep,
    // None, TalkBox or Subtitle.
    FeedSet,
    // Old scripts say it for FeedSet.
    ChangeUIType,
    FeedClear,
    // Old scripts say it for FeedClear.
    ClearDialogue,
    ClearAndExitFeed,
    // Left, Right or Center, the key of the character, and what it does.
    CharOn,
    // The place, and (the tween by which the character leaves).
    CharOff,
    // The place, the alias of the Pipo, and what it does.
    PipoOn,
    // The same as CharOff.
    PipoOff,
    // The alias of one who turns, of the one looked at, and seconds.
    CharLookAt,
    // The alias, and what the body in the world does.
    CharPlayAnimation,
    // The id of a tween of the stage, and (False for backwards).
    Tween,
    // Each image is named by its key.
    Image,
    FullImage,
    FullImageOff,
    BackgroundImage,
    BackgroundImageOff,
    ImageOn,
    ImageOff,
    // Nobody carries out the next six.
    BgmOn,
    BgmOff,
    DestroyDialogue,
    SaveUserName,
    DisplayPipoName,
    DestroyDialogueWithoutStage,
    // Left or Right. New scripts use the alias.
    SetSpeaker,
    // The alias.
    SetSpeakerByAlias,
    SubtitleOn,
    SubtitleOff,
    // The path of a sound that ends by itself.
    Audio,
    // The id of a camera, as in all that follow.
    CameraRegister,
    CameraUnregister,
    // The camera and seconds.
    CameraTransitionTo_2,
    // The camera, seconds and the name of an ease.
    CameraTransitionTo_3,
    // Seconds.
    CameraTransitionToOriginal_1,
    // Seconds and the name of an ease.
    CameraTransitionToOriginal_2,
    // The camera and the name of a preset.
    CameraSetState,
    // The camera, the aliases of one who looks and one who is looked at, and the name of a preset.
    CameraLookAt,
    // The camera, two aliases, and the name of a preset.
    CameraTwoShot,
    // The camera, seconds, and (the strength, otherwise 3).
    CameraShake,
    // The address of a video.
    Play,
    WaitEndPlay,
    EndPlay,
    // An event that follows the story, and (the story that follows the event).
    EndAndPlay,
    // An event that happens in the middle of the story.
    PlayEvent,
    BlurOn,
    BlurOff,
    // An alias and the name of an effect: Silhouette or Hologram.
    ShaderOn,
    // An alias.
    ShaderOff,
    // None, Day or Night.
    SetDayNight,
    Count,
};

}
