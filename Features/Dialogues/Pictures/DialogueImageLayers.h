#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Input/PointerHandlers.h"
#include "Features/Dialogues/Fwd.h"
#include "Features/Dialogues/Player/DialoguePictures.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"

// Images that hold a dialogue until they are tapped.
namespace Nimb::Framework {
class InputIgnoreFlag;
}

namespace Nimb::Game {

class UIDialogueImageLayer : public Component, public IPointerClickHandler {
public:
    Task<> SetImageAsync(std::string address, Framework::Placeholder placeholder);
    // The next tap. Others do nothing. Cancelled when the image goes before.
    Task<> WaitForInputAsync();
    void OnPointerClick(PointerEventData&) override { _tapped.TrySetResult(); }
    void OnDestroy() override { _tapped.TrySetCancelled(); }
    static void Describe(ComponentRecord<UIDialogueImageLayer>& record);

private:
    Handle<Framework::UIElementImageAsync> _image;
    CompletionSource<> _tapped;
};

// In the middle of the screen, until it is tapped.
class UIImageBoxManager : public Object, public IImageBoxManager {
public:
    using Interfaces = Types<IImageBoxManager>;

    explicit UIImageBoxManager(Framework::InputIgnoreFlag& inputIgnoreFlag) : _inputIgnoreFlag(inputIgnoreFlag) {}
    Task<> PromptAsync(std::string address, Transform& parent) override;

private:
    Framework::InputIgnoreFlag& _inputIgnoreFlag;
};

// Fills the screen, and stays until it is closed or its dialogue ends.
class UIFullImageManager : public Object, public IFullImageManager {
public:
    using Interfaces = Types<IFullImageManager>;

    explicit UIFullImageManager(Framework::InputIgnoreFlag& inputIgnoreFlag) : _inputIgnoreFlag(inputIgnoreFlag) {}
    Task<> ShowAsync(std::string address, Transform& parent) override;
    void Close() override;

private:
    Framework::InputIgnoreFlag& _inputIgnoreFlag;
    Handle<UIDialogueImageLayer> _instance;
};

}
