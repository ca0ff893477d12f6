/*
 * Carries out the story commands for images, videos and blur by passing each to a service of the
 * scene or a component of the screen. Funcs ties every command type to its method, and Describe
 * names the fields, the injected services and Construct, which registers the object. Methods that
 * return a task give the story something to wait for; the others return as soon as they have
 * passed the command on.
 */
#include "Features/Dialogues/Player/PictureFuncProvider.h"

#include "Features/Dialogues/Script/DialogueUtils.h"

namespace Nimb::Game {

using DialogueUtils::ArgumentAt;

namespace {

const RegisterComponent<PictureFuncProvider> registeredPictureFuncProvider;

// Turns a missing optional service into an exception that names the problem, before the service is
// used.
template <class T>
T& Require(const Optional<T>& service) {
    if (service) return *service;
    throw NotSupportedException("Dialogues cannot show this image.");
}

}

// A new command needs an entry here besides its method. The entries mix methods that return a task
// with methods that return nothing.
std::vector<DialogueFunc<PictureFuncProvider>> PictureFuncProvider::Funcs() {
    using Pictures = PictureFuncProvider;
    return {{DialogueFuncType::Image, &Pictures::Image},
            {DialogueFuncType::FullImage, &Pictures::FullImage},
            {DialogueFuncType::FullImageOff, &Pictures::FullImageOff},
            {DialogueFuncType::BackgroundImage, &Pictures::BackgroundImage},
            {DialogueFuncType::BackgroundImageOff, &Pictures::BackgroundImageOff},
            {DialogueFuncType::ImageOn, &Pictures::ImageOn},
            {DialogueFuncType::ImageOff, &Pictures::ImageOff},
            {DialogueFuncType::Play, &Pictures::Play},
            {DialogueFuncType::WaitEndPlay, &Pictures::WaitEndPlay},
            {DialogueFuncType::EndPlay, &Pictures::EndPlay},
            {DialogueFuncType::BlurOn, &Pictures::BlurOn},
            {DialogueFuncType::BlurOff, &Pictures::BlurOff}};
}

// PromptAsync takes the address by value, so the task does not depend on the arguments after this
// returns.
Task<> PictureFuncProvider::Image(CommandArguments arguments) {
    return Require(_imageBoxManager).PromptAsync(ArgumentAt(arguments, 0), *_imageBoxRoot);
}
// The task ends with the player's tap, but the image stays until FullImageOff closes it.
Task<> PictureFuncProvider::FullImage(CommandArguments arguments) {
    return Require(_fullImageManager).ShowAsync(ArgumentAt(arguments, 0), *_fullImageBoxRoot);
}
void PictureFuncProvider::FullImageOff(const CommandArguments&) { Require(_fullImageManager).Close(); }

void PictureFuncProvider::BackgroundImage(const CommandArguments& arguments) {
    _dialogueBackgroundImage->ShowImage(ArgumentAt(arguments, 0));
}
void PictureFuncProvider::BackgroundImageOff(const CommandArguments&) { _dialogueBackgroundImage->HideImage(); }

// Uses the centre image, which is separate from the background image, so either can be shown or
// hidden without the other.
void PictureFuncProvider::ImageOn(const CommandArguments& arguments) {
    _dialogueCenterImage->ShowImage(ArgumentAt(arguments, 0));
}
void PictureFuncProvider::ImageOff(const CommandArguments&) { _dialogueCenterImage->HideImage(); }

// Stops and hides the video before, so that a new one replaces it. This happens before the address
// is read: without an address the command throws when the old video is already gone.
void PictureFuncProvider::Play(const CommandArguments& arguments) {
    _videoPlayerLayer->Clear();
    _videoPlayerLayer->Play(ArgumentAt(arguments, 0));
}
Task<> PictureFuncProvider::WaitEndPlay(CommandArguments) { return _videoPlayerLayer->WaitForEnd(); }
void PictureFuncProvider::EndPlay(const CommandArguments&) { _videoPlayerLayer->Clear(); }

// Both directions use one tween, and neither returns a task, so a story cannot wait for the blur
// to finish.
void PictureFuncProvider::BlurOn(const CommandArguments&) { _cameraBlurTweenBehaviourBase->Play(); }
void PictureFuncProvider::BlurOff(const CommandArguments&) { _cameraBlurTweenBehaviourBase->PlayBackward(); }

void PictureFuncProvider::Describe(ComponentRecord<PictureFuncProvider>& record) {
    using Self = PictureFuncProvider;
    record.Fields<&Self::_imageBoxRoot, &Self::_fullImageBoxRoot, &Self::_videoPlayerLayer, &Self::_dialogueCenterImage,
                  &Self::_dialogueBackgroundImage, &Self::_cameraBlurTweenBehaviourBase>();
    record.Injects<&Self::_imageBoxManager, &Self::_fullImageManager>();
    record.Construct(&Self::Construct);
}

}
