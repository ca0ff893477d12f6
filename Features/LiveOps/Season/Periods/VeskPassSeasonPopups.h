#pragma once

#include <memory>

#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/LiveOps/Season/Fwd.h"

namespace Nimb::Data {
class PreferenceCollection;
}
namespace Nimb::Framework {
class GlobalEventBus;
class LoadedFromFileTextureRepo;
class ManagedTexture;
class PopupOpener;
}

namespace Nimb::Game {

// Tells each player once that a season has begun, and once that it will soon be over.
class VeskPassSeasonPopups : public Object {
public:
    struct Services {
        PreferenceCollection& Preferences;
        Framework::PopupOpener& Popups;
        Framework::LoadedFromFileTextureRepo& Textures;
        Framework::GlobalEventBus& Events;
    };

    explicit VeskPassSeasonPopups(const Services& services);

    // Until nothing else is being told.
    Task<> WaitForTurnAsync() const;
    // False at once when the player has seen it before; otherwise it ends when he has seen it.
    Task<bool> PromptVeskPassStartPopupAsync(const VeskPassPeriodInfo& season);
    // Whether the season has ended meanwhile.
    Task<bool> PromptVeskPassEndPopupAsync(const VeskPassPeriodInfo& season);

private:
    const Services& _services;
    bool _pendingVeskPassStartPopup = false;
    Subscriptions _subscriptions;
};

class UIVeskPassStartPopupPresenter : public Component {
public:
    void LoadContents(const TextKey& title, std::unique_ptr<Framework::ManagedTexture> texture);
    ~UIVeskPassStartPopupPresenter() override;
    static void Describe(ComponentRecord<UIVeskPassStartPopupPresenter>& record);

private:
    Handle<RawImage> _image;
    Handle<UIText> _titleText;
    const TextRepo* _textRepo = nullptr;
    std::unique_ptr<Framework::ManagedTexture> _texture;
};

class UIVeskPassEndPopupPresenter : public Component {
public:
    void LoadContents(UtcTime endTime);
    // Whether the end came while the popup was open.
    Task<bool> WaitForResult() const { return _result.GetTask(); }

    void OnDestroy() override { _result.TrySetResult(_isExpired); }
    static void Describe(ComponentRecord<UIVeskPassEndPopupPresenter>& record);

private:
    Handle<Framework::UIElementTimer> _timer;
    bool _isExpired = false;
    CompletionSource<bool> _result;
};

}
