/*
 * Shows the chosen gate with its picture, video, texts and prices, and runs the draws the player
 * starts there. LoadContents stores the gate and cancels what was still loading for the one
 * before. A draw checks the gate and the price, asks the servant for the result and hands that to
 * the flow that plays it, and the flow's answer decides whether to draw again. Draws and popups
 * run through two separate guards, _drawing and _showing, and both work on _selectedGate, so a
 * gate must be loaded before a button is clicked.
 */
#include "Features/Gacha/Pipos/Gates/UIPerkPipoGachaDisplayPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/LocalizedUi/LocalizedImage.h"
#include "Data/Structures/MediaFiles.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/PipoTextKeys.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Video/VideoPlayer.h"
#include "Features/Gacha/Pipos/Chances/UIPerkPipoGachaPipoGroupPresenter.h"
#include "Features/Gacha/Pipos/Chances/UIPerkPipoGachaProbabilityPopupPresenter.h"
#include "Features/Gacha/Pipos/Draws/PerkPipoGachaPanelServant.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Framework/Widgets/Prices/UIPurchaseButtonElement.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Records/Display/DisplayRecordValue.h"

namespace Nimb::Game {

namespace {

// The address comes by value because it is used again after the wait. Opener and container are
// references and must last until the popup is open.
template <class View>
Task<> OpenForGateAsync(Framework::PopupOpener& opener, Container& container, std::string address,
                        PipoGachaGateKey gate) {
    const SceneObject* popup = co_await opener.OpenAsync(address, container);
    PopupViews::Find<View>(popup, address).LoadContents(gate);
}

}

void UIPerkPipoGachaDisplayPresenter::OnStart() {
    // Which alternative can be paid depends on what the player owns, so either balance can change
    // both the amount and the kind of price on the buttons.
    _subscriptions += _display->Crystal.SubscribeChanges([this](const auto&) { ShowPrices(); });
    _subscriptions += _display->PerkPipoGachaTicketCount.SubscribeChanges([this](const auto&) { ShowPrices(); });
}

void UIPerkPipoGachaDisplayPresenter::OnDestroy() {
    _subscriptions.Dispose();
    // Stops the video and text loads that are still waiting, as they would write to this
    // presenter's widgets.
    _cts.CancelAndDispose();
}

void UIPerkPipoGachaDisplayPresenter::LoadContents(const PipoGate& gate, int gateIndex) {
    // Stored before anything is shown, because ShowPrices reads the gate from here.
    _selectedGate = gate;
    // Each load gets its own token. Cancelling the old one keeps a slow video or text of the
    // previous gate from appearing over the new one.
    _cts.CancelAndDispose();
    _cts = {};
    _gateNumberText->Text = std::to_string(gateIndex + 1);
    // A gate without a title gets an empty text, so that the previous gate's title does not stay.
    TrySetText(_titleText, gate.Info.NormalTitle ? (*_textRepo)[*gate.Info.NormalTitle] : "");
    if (gate.Info.DisplayText) _displayText->Text = (*_textRepo)[*gate.Info.DisplayText];
    ShowPicture(gate.Info);
    ShowPrices();
}

void UIPerkPipoGachaDisplayPresenter::ShowPicture(const PipoGachaGateInfo& gate) {
    // Video and localized texts are hidden first and come back only when their loads finish, so a
    // gate without them shows nothing left over.
    _videoPlayer->Stop();
    _videoImage->Owner().SetActive(false);
    if (gate.GateDisplayImageAsset.empty()) {
        _displayImage->SetSprite(nullptr);
    } else {
        _displayImage->SetCataloguedSpriteAsync(gate.GateDisplayImageAsset, Framework::Placeholder::Shown);
    }
    if (!gate.GateDisplayVideoAsset.empty()) PlayVideoAsync(gate.GateDisplayVideoAsset, _cts.Token());
    _localizedGroup->SetActive(false);
    // Title and description appear only as a pair, so one without the other loads nothing.
    if (!gate.GateDisplayTitleLocalizedAsset.empty() && !gate.GateDisplayDescLocalizedAsset.empty()) {
        ShowLocalizedTextsAsync(gate.GateDisplayTitleLocalizedAsset, gate.GateDisplayDescLocalizedAsset, _cts.Token());
    }
}

Task<> UIPerkPipoGachaDisplayPresenter::PlayVideoAsync(std::string filename, CancellationToken token) {
    // The texture takes the size of the image on screen, with fractions cut off: 1080.6 wide
    // becomes 1080.
    const Vector2 size = _videoImage->Rectangle().Size();
    _renderTexture = MakeOwned<RenderTexture>(
        RenderTextureDescription{.Width = static_cast<int>(size.x), .Height = static_cast<int>(size.y)});
    _videoPlayer->Url = _videoPathTranslator->GetVideoUrl(filename);
    _videoPlayer->TargetTexture = _renderTexture.get();
    _videoPlayer->Prepare();
    // The wait also ends when the player object is gone, as the condition could not otherwise be
    // tested any more.
    co_await IfAlive(*this, WaitUntil([player = _videoPlayer] { return !player || player->IsPrepared(); }, token));
    _videoPlayer->Play();
    // The image waits one frame after the start, so that it does not come up before the video has
    // had a chance to draw into the texture.
    co_await IfAlive(*this, NextFrame());
    // Another gate may have been loaded during that frame, and its picture must not be covered.
    if (token.IsRequested()) co_return;
    _videoImage->Texture = _renderTexture.get();
    _videoImage->Owner().SetActive(true);
}

Task<> UIPerkPipoGachaDisplayPresenter::ShowLocalizedTextsAsync(std::string title, std::string description,
                                                                CancellationToken token) {
    // Starting the title before waiting for the description lets both load side by side.
    const Task<LocalizedSprite*> loadedTitle = AssetCatalog::Instance().LoadAsync<LocalizedSprite>(title);
    const auto* shownDescription =
        co_await IfAlive(*this, AssetCatalog::Instance().LoadAsync<LocalizedSprite>(description));
    const auto* shownTitle = co_await IfAlive(*this, loadedTitle);
    // Nothing is touched until both sprites are there and the gate is still the same, so the group
    // never shows half its texts or those of another gate.
    if (token.IsRequested() || !shownTitle || !shownDescription) co_return;
    _localizedTitle->Sprite = shownTitle->Localized();
    _localizedDesc->Sprite = shownDescription->Localized();
    _localizedGroup->SetActive(true);
}

void UIPerkPipoGachaDisplayPresenter::ShowPrices() {
    // The balances may change before the first gate is loaded, and there is nothing to price then.
    if (!_selectedGate) return;
    SetButtonContents(*_purchase1Button, 1);
    // The first draw brings one Pipo, whatever is asked for.
    _purchase5Button->Owner().SetActive(!_selectedGate->Tutorial);
    if (!_selectedGate->Tutorial) SetButtonContents(*_purchase5Button, 5);
}

// Clears what an earlier price left on the button, then prices the count on its own. With 3
// tickets the button for one draw may ask for a ticket while the one for five asks for another
// currency.
void UIPerkPipoGachaDisplayPresenter::SetButtonContents(Framework::UIPurchaseButtonElement& button, int count) {
    button.ResetAdditionalInfo();
    button.SetUpPrice(
        _priceModelFactory->Create(_selectedGate->Info.PriceKey, count),
        TextRepoUtils::Format(*_textRepo, SpecialBlockGachaMachineTextKeys::FormatPurchaseButtonGachaCountInfo, count),
        Framework::PriceIcon::Shown);
}

// Any count but 1 means the button for five.
Framework::UIPurchaseButtonElement& UIPerkPipoGachaDisplayPresenter::ButtonFor(int gachaCount) const {
    return gachaCount == 1 ? *_purchase1Button : *_purchase5Button;
}

void UIPerkPipoGachaDisplayPresenter::HandleOnClickOneGachaButton() {
    _drawing.Run([this] { return RunGachaResultAsync(1); });
}
void UIPerkPipoGachaDisplayPresenter::HandleOnClickFiveGachaButton() {
    _drawing.Run([this] { return RunGachaResultAsync(5); });
}

// Draws again for as long as the player asks for it at the end of a result. Each round goes
// through DrawOnceAsync from the top, so a gate that has closed or a balance that has run out in
// between ends the loop.
Task<> UIPerkPipoGachaDisplayPresenter::RunGachaResultAsync(int gachaCount) {
    while (co_await IfAlive(*this, DrawOnceAsync(gachaCount)) == Result::ClickedRetryGacha) {
    }
}

// The checks run in order: gate, price, balance. Each failure returns Closed, which ends the loop
// in RunGachaResultAsync before any request is sent.
Task<UIPerkPipoGachaDisplayPresenter::Result> UIPerkPipoGachaDisplayPresenter::DrawOnceAsync(int gachaCount) {
    // The gate was open when it was loaded, but its term may have ended while the panel stood
    // open.
    if (!_gates->IsOpen(_selectedGate->Info.Key)) {
        co_await IfAlive(*this, LeaveClosedGateAsync());
        co_return Result::Closed;
    }
    // Takes the price from the button, so the draw uses what the player has seen. It is copied,
    // because the button may be repriced during the waits below.
    const auto price = ButtonFor(gachaCount).PriceModel;
    if (!price) co_return Result::Closed;
    if (!price->IsEnough()) {
        _notEnoughOpener->AskAndGotoCashShop(Price(price->Price->Type, price->InsufficientAmount));
        co_return Result::Closed;
    }
    const auto context = co_await IfAlive(*this, _servant->DrawAsync(*_selectedGate, gachaCount, *price));
    // Set only once the server has answered, so a failed request never leaves the panel in the
    // playing state.
    OnPlayingStateChanged(true);
    // Kept for its end: when this coroutine is left, by return or by exception, the playing state
    // is taken back. The handle is tested because the presenter may be destroyed during the show.
    const Subscription ended([self = Handle(this)] {
        if (self) self->OnPlayingStateChanged(false);
    });
    co_return co_await IfAlive(*this, _flow->PlayAsync(context));
}

// The player confirms the notice before the panel goes. Nothing here touches the presenter after
// the exit, so that last wait needs no IfAlive.
Task<> UIPerkPipoGachaDisplayPresenter::LeaveClosedGateAsync() {
    co_await IfAlive(*this, _commonPopupOpener->Open(PipoGachaTextKeys::ExpiredTitle)
                                .ShowDescription(PipoGachaTextKeys::ExpiredDesc)
                                .ShowCloseButton(TermTextKeys::OK)
                                .WaitAsync());
    co_await _panelExit->ExitAsync();
}

void UIPerkPipoGachaDisplayPresenter::HandleOnClickListButton() {
    // The list and the chances share this guard, apart from the one for draws. The gate's key is
    // read when the popup is opened, so it is that of the gate shown then.
    _showing.Run([this] {
        return OpenForGateAsync<UIPerkPipoGachaPipoGroupPresenter>(
            *_popupOpener, *_diContainer, "UIPerkPipoGachaPipoGroupPopup", _selectedGate->Info.Key);
    });
}
void UIPerkPipoGachaDisplayPresenter::HandleOnClickChancesButton() {
    _showing.Run([this] {
        return OpenForGateAsync<UIPerkPipoGachaProbabilityPopupPresenter>(
            *_popupOpener, *_diContainer, "UIPerkPipoGachaProbabilityPopup", _selectedGate->Info.Key);
    });
}

void UIPerkPipoGachaDisplayPresenter::Describe(ComponentRecord<UIPerkPipoGachaDisplayPresenter>& record) {
    using Self = UIPerkPipoGachaDisplayPresenter;
    record.Fields<&Self::_displayImage, &Self::_videoImage, &Self::_videoPlayer, &Self::_localizedGroup,
                  &Self::_localizedTitle, &Self::_localizedDesc, &Self::_titleText, &Self::_displayText,
                  &Self::_gateNumberText, &Self::_purchase1Button, &Self::_purchase5Button>();
    record.Injects<&Self::_gates, &Self::_priceModelFactory, &Self::_videoPathTranslator, &Self::_textRepo,
                   &Self::_servant, &Self::_flow, &Self::_display, &Self::_notEnoughOpener, &Self::_commonPopupOpener,
                   &Self::_popupOpener, &Self::_panelExit, &Self::_diContainer>();
    record.Operations<&Self::HandleOnClickOneGachaButton, &Self::HandleOnClickFiveGachaButton,
                      &Self::HandleOnClickListButton, &Self::HandleOnClickChancesButton>();
}

namespace {
const RegisterComponent<UIPerkPipoGachaDisplayPresenter> registeredUIPerkPipoGachaDisplayPresenter;
}

}
