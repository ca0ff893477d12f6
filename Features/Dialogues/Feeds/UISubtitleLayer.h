/*
 * Declares the subtitle feed and the manager that creates it. A layer serves from InstantiateAsync
 * until PlayExitAsync, and in between its container is shown and hidden with the lines.
 */
#pragma once

#include "Engine/Interface/TextTyper.h"
#include "Features/Dialogues/Feeds/ITextFeed.h"
#include "Features/Dialogues/Fwd.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"

namespace Nimb::Game {

// Lines over a scene, which go on by themselves.
class UISubtitleLayer : public Component, public ITextFeed {
public:
    void ShowSubtitle() { _subtitleContainer->SetActive(true); }
    void HideSubtitle();

    TextFeedType Type() const override { return TextFeedType::Subtitle; }
    Task<> PlayEnterAsync() override;
    Task<> PlayExitAsync() override;
    Task<> PresentAsync(std::string text) override;
    // Hides the container as well as the text. The next PresentAsync shows it again.
    void Clear() override { HideSubtitle(); }
    static void Describe(ComponentRecord<UISubtitleLayer>& record);

private:
    Handle<TextTyper> _subtitle;
    Handle<SceneObject> _subtitleContainer;
};

class UISubtitleManager : public Object {
public:
    explicit UISubtitleManager(Framework::InputIgnoreFlag& inputIgnoreFlag) : _inputIgnoreFlag(inputIgnoreFlag) {}

    // The pointer must not be used after PlayExitAsync, which destroys the layer. Another call
    // makes a new one.
    Task<UISubtitleLayer*> InstantiateAsync(Handle<Transform> parent);

private:
    Framework::InputIgnoreFlag& _inputIgnoreFlag;
};

}
