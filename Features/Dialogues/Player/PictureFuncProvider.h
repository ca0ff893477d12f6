/*
 * Declares the component that offers picture commands to the stories of its screen. It mixes two
 * kinds of partners: handles that are fields of the component, and optional services that are
 * injected from outside the screen.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/Dialogues/Player/DialogueFuncRegistry.h"
#include "Features/Dialogues/Player/DialoguePictures.h"
#include "Framework/Looks/CustomTweens/ICustomTween.h"

namespace Nimb::Game {

// The images and videos of a dialogue's screen. A command for what the screen lacks fails.
class PictureFuncProvider : public Component {
public:
    static std::vector<DialogueFunc<PictureFuncProvider>> Funcs();
    static void Describe(ComponentRecord<PictureFuncProvider>& record);

private:
    // Registers this very object, so the commands act on the handles of this screen.
    void Construct(DialogueFuncRegistry& funcs) { funcs.Register(*this); }

    Task<> Image(CommandArguments arguments);
    Task<> FullImage(CommandArguments arguments);
    void FullImageOff(const CommandArguments& arguments);
    void BackgroundImage(const CommandArguments& arguments);
    void BackgroundImageOff(const CommandArguments& arguments);
    void ImageOn(const CommandArguments& arguments);
    void ImageOff(const CommandArguments& arguments);
    void Play(const CommandArguments& arguments);
    // Takes no argument from the story. It ends at once when no video plays.
    Task<> WaitEndPlay(CommandArguments arguments);
    void EndPlay(const CommandArguments& arguments);
    void BlurOn(const CommandArguments& arguments);
    void BlurOff(const CommandArguments& arguments);

    // The parents under which the two image services make what they show.
    Handle<Transform> _imageBoxRoot, _fullImageBoxRoot;
    Handle<IDialogueVideo> _videoPlayerLayer;
    Handle<IDialogueImage> _dialogueCenterImage, _dialogueBackgroundImage;
    Handle<Framework::ICustomTween> _cameraBlurTweenBehaviourBase;
    // Either service may be absent. Its commands then throw, while the others go on working.
    Optional<IImageBoxManager> _imageBoxManager;
    Optional<IFullImageManager> _fullImageManager;
};

}
