/*
 * Runs the panel from which the player goes on to the block book or the Pipo book. Enabling it
 * fills in the progress and the dots, then starts the entry play. A tap checks the feature lock
 * first, and then the exit play runs before the book panel is pushed and its tab chosen. The back
 * key takes the same exit play but leaves the panel instead. Both departures go through _leaving.
 */
#include "Features/Collections/Panel/UICollectingBookBridgePanelPresenter.h"

#include <algorithm>

#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Collections/CollectingBookTable.h"
#include "Data/Tables/Collections/PipoCollectionTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Collections/Pipos/PipoCollectionBookService.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/System/BackKey/BackKeyHandler.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/Widgets/Elements/UIElementEnoughText.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Previews/Labels/UIBridgeDirection.h"
#include "Game/Rules/Collections/CollectingBookChecker.h"

namespace Nimb::Game {

void UICollectingBookBridgePanelPresenter::OnEnable() {
    _preference->EnableCollectionButtonNewDot.Set(false);
    // The callback holds this, so OnDisable has to erase it again.
    _backKeyHandler->Push(*this, [this] { ExitPanel(); });
    ShowProgress();
    ShowDots();
    // Not waited for. The amounts and dots above are already right when the play begins.
    _bridgeDirection->EnterPlayAsync();
}

void UICollectingBookBridgePanelPresenter::OnDisable() { _backKeyHandler->Erase(*this); }

void UICollectingBookBridgePanelPresenter::ShowProgress() {
    const auto books = std::ranges::count_if(*_collectingBookTable, [this](const CollectingBookInfo& book) {
        return _collectingBookChecker->IsCompletedByGroup(book.Key);
    });
    ShowProgress(*_specialBlockCollectionCount, *_specialBlockCollectionProgressBar, static_cast<int>(books),
                 _collectingBookTable->Count());
    // A set counts here once its Pipos are collected, whether or not its reward has been taken.
    const auto pipos = std::ranges::count_if(*_pipoCollectionTable, [this](const PipoCollectionInfo& info) {
        return _pipoCollectionBookService->HasCollectedAllPipos(info.Key);
    });
    ShowProgress(*_pipoCollectionCount, *_pipoCollectionProgressBar, static_cast<int>(pipos),
                 _pipoCollectionTable->Count());
}

void UICollectingBookBridgePanelPresenter::ShowDots() {
    const auto [blocksGreen, blocksNew] = _dots->OfBlocks();
    const auto [piposGreen, piposNew] = _dots->OfPipos();
    _specialBlockGreenDotGo->SetActive(blocksGreen);
    _specialBlockNewDotGo->SetActive(blocksNew);
    _pipoGreenDotGo->SetActive(piposGreen);
    _pipoNewDotGo->SetActive(piposNew);
}

void UICollectingBookBridgePanelPresenter::ShowProgress(Framework::UIElementAmount& count, SlicedFilledImage& bar,
                                                        int complete, int all) {
    count.LoadContentsForNeedAmount(complete, all);
    // With 3 of 12 the bar is filled to 0.25. An empty table gives 0 / 1, so the bar stays at 0
    // instead of dividing by zero.
    bar.FillAmount = static_cast<float>(complete) / static_cast<float>(std::max(all, 1));
}

void UICollectingBookBridgePanelPresenter::OpenCollectingBookPanel() {
    Open(FeatureType::BlockCollection, Tab::Blocks);
}
void UICollectingBookBridgePanelPresenter::OpenPipoCollection() { Open(FeatureType::PipoCollection, Tab::Pipos); }

void UICollectingBookBridgePanelPresenter::Open(FeatureType feature, Tab tab) {
    // A locked book only brings up the alert. The panel stays as it is, and no exit play starts.
    if (_featureLock->IsLocked(feature)) return _alert->Pop(TutorialTextKeys::AlertFeatureLocked);
    // The tab is captured by value, since the flow may go on after this call has returned.
    _leaving.Run([=, this] { return OpenAsync(tab); });
}

void UICollectingBookBridgePanelPresenter::ExitPanel() {
    _leaving.Run([this] { return ExitAsync(); });
}

Task<> UICollectingBookBridgePanelPresenter::OpenAsync(Tab tab) {
    // Held as a local of the coroutine, so it lasts through the exit play and the opening of the
    // next panel.
    const Subscription untouched = _interruptionLock->BeginFlowWithInputIgnoreScope(*this);
    co_await IfAlive(*this, _bridgeDirection->ExitPlayAsync());
    // After this wait only locals are used, the new panel and the tab, so nothing below depends on
    // the members of this component.
    auto* panel = co_await _panelOpener->PushAsync<UICollectionBookPanelPresenter>("UICollectionBookPanel");
    // The tab may be chosen before or after the OnStart of the book panel. That method looks for a
    // tab already active and keeps it.
    panel->SelectTab(tab);
}

Task<> UICollectingBookBridgePanelPresenter::ExitAsync() {
    const Subscription untouched = _interruptionLock->BeginFlowWithInputIgnoreScope(*this);
    co_await IfAlive(*this, _bridgeDirection->ExitPlayAsync());
    // Started but not waited for. The exit play has ended by now, so the panel does not go while
    // it is still moving.
    _panelExit->ExitAsync();
}

// Handles are listed as fields, the two click methods as operations and the plain pointers as
// injects. ExitPanel is in none of the lists, as the back key callback calls it directly.
void UICollectingBookBridgePanelPresenter::Describe(ComponentRecord<UICollectingBookBridgePanelPresenter>& record) {
    using Self = UICollectingBookBridgePanelPresenter;
    record.Fields<&Self::_specialBlockCollectionCount, &Self::_pipoCollectionCount,
                  &Self::_specialBlockCollectionProgressBar, &Self::_pipoCollectionProgressBar,
                  &Self::_specialBlockNewDotGo, &Self::_specialBlockGreenDotGo, &Self::_pipoNewDotGo,
                  &Self::_pipoGreenDotGo, &Self::_bridgeDirection>();
    record.Operations<&Self::OpenCollectingBookPanel, &Self::OpenPipoCollection>();
    record.Injects<&Self::_collectingBookTable, &Self::_pipoCollectionTable, &Self::_collectingBookChecker,
                   &Self::_pipoCollectionBookService, &Self::_dots, &Self::_preference, &Self::_featureLock,
                   &Self::_panelOpener, &Self::_alert, &Self::_backKeyHandler, &Self::_panelExit,
                   &Self::_interruptionLock>();
}

namespace {
const RegisterComponent<UICollectingBookBridgePanelPresenter> registeredUICollectingBookBridgePanelPresenter;
}

}
