/*
 * Declares the component that shows one chosen gate in large and takes the player's draws from it.
 * The main panel hands over a gate and its index through LoadContents, and in return listens to
 * OnPlayingStateChanged. The click handlers return nothing, while pictures, videos, texts and
 * draws that take time are declared as tasks.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Rendering/RenderTexture.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/OneFlow.h"
#include "Engine/Video/Fwd.h"
#include "Features/Gacha/Fwd.h"
#include "Features/Gacha/Pipos/Arrivals/PerkPipoGachaResultFlow.h"
#include "Features/Gacha/Pipos/Draws/PipoGates.h"

namespace Nimb::Data {
class VideoPathTranslator;
}
namespace Nimb::Framework {
class UIElementImageAsync;
class UIPurchaseButtonElement;
struct IPanelExit;
}

namespace Nimb::Game {

class CommonPopupOpener;
class PerkPipoGachaPanelServant;

// One gate in large, with the buttons that draw from it.
class UIPerkPipoGachaDisplayPresenter : public Component {
public:
    // True as new Pipos come, false once the player has seen them.
    Event<bool> OnPlayingStateChanged;

    void LoadContents(const PipoGate& gate, int gateIndex);
    void HandleOnClickOneGachaButton();
    void HandleOnClickFiveGachaButton();
    void HandleOnClickListButton();
    void HandleOnClickChancesButton();

    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIPerkPipoGachaDisplayPresenter>& record);

private:
    using Result = PerkPipoGachaResultFlow::Result;

    void ShowPicture(const PipoGachaGateInfo& gate);
    // The filename and the token are taken by value, because a reference parameter of a coroutine
    // may dangle once the caller has gone on. The same holds for the texts below.
    Task<> PlayVideoAsync(std::string filename, CancellationToken token);
    Task<> ShowLocalizedTextsAsync(std::string title, std::string description, CancellationToken token);
    void ShowPrices();
    void SetButtonContents(Framework::UIPurchaseButtonElement& button, int count);
    Framework::UIPurchaseButtonElement& ButtonFor(int gachaCount) const;

    Task<> RunGachaResultAsync(int gachaCount);
    Task<Result> DrawOnceAsync(int gachaCount);
    Task<> LeaveClosedGateAsync();

    // A still picture. The video lies over it as soon as it plays.
    Handle<Framework::UIElementImageAsync> _displayImage;
    Handle<RawImage> _videoImage;
    Handle<VideoPlayer> _videoPlayer;
    Handle<SceneObject> _localizedGroup;
    Handle<UIImage> _localizedTitle, _localizedDesc;
    Handle<UIText> _titleText, _displayText, _gateNumberText;
    Handle<Framework::UIPurchaseButtonElement> _purchase1Button, _purchase5Button;

    // These pointers are null until they are set, and they own nothing.
    const PipoGates* _gates = nullptr;
    const PipoGachaPriceModelFactory* _priceModelFactory = nullptr;
    const VideoPathTranslator* _videoPathTranslator = nullptr;
    const TextRepo* _textRepo = nullptr;
    PerkPipoGachaPanelServant* _servant = nullptr;
    PerkPipoGachaResultFlow* _flow = nullptr;
    DisplayRecordValue* _display = nullptr;
    INotEnoughOpener* _notEnoughOpener = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    Framework::PopupOpener* _popupOpener = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;
    Container* _diContainer = nullptr;

    // Held by value, since the main panel replaces its whole list of gates on each LoadContents
    // and a reference into that list would dangle. It is empty until a gate has been set.
    std::optional<PipoGate> _selectedGate;
    Owned<RenderTexture> _renderTexture;
    CancellationSource _cts;
    OneFlow _drawing, _showing;
    Subscriptions _subscriptions;
};

}
