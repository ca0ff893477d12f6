/*
 * Two event pages that show no missions and only send the player elsewhere. Loading remembers what
 * the buttons will need, a table row for the intro page and a target player for the vote page, and
 * the click handlers use it later. So LoadContents has to run before any click.
 */
#include "Features/LiveOps/Events/Pages/NewsPages.h"

#include "Data/Tables/Blueprints/BlueprintVoteGroupTable.h"
#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Events/EventTableContainer.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Dialogues/Guides/ContentsGuideOpener.h"
#include "Game/Openers/Shops.h"
#include "Game/Openers/VillageModes.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

void UIEventIntroGroupPresenter::LoadContents(const EventKey& eventKey) {
    _eventDataInfo = &(*_eventDataTable)[eventKey];
}

void UIEventIntroGroupPresenter::HandleOnClickContentsGuideOpen() {
    const auto guide = _eventDataInfo->ContentsGuideOpenInfo();
    // For an event without guide info the click does nothing.
    if (guide) _contentsGuideOpener->OpenAsync(guide->Key, guide->CanCloseOnAnyPage);
}

void UIEventIntroGroupPresenter::HandleOnClickAcquisitionGuideOpen() {
    // The result is not awaited, and the page does not close itself after the move.
    _acquisitionGuideService->ExecuteOrCommonErrorAlertAsync(_eventDataInfo->AcquisitionGuide);
}

void UIDevWorldEventPagePresenter::LoadContents(const EventKey& eventKey) {
    const EventGroupKey& group = _tables->EventDataTable[eventKey].EventReferenceKeys.at(0);
    // The event's first reference key is the key into the vote group table. Resolving the target
    // now leaves the click with no table to read.
    _targetMid = _tables->BlueprintVoteGroupTable[group].ShortCutMid;
}

void UIDevWorldEventPagePresenter::HandleOnClickGoToVoteButton() {
    // The world is read from the village record at the click, not at loading, so it is the one the
    // record holds at that moment.
    _immediatelyVillageVisitService->CheckAndGoAsync(_targetMid, _villageRecord->CellAddress().WorldId, {},
                                                     ResetUI::Yes);
}

void UIEventIntroGroupPresenter::Describe(ComponentRecord<UIEventIntroGroupPresenter>& record) {
    using Self = UIEventIntroGroupPresenter;
    record.Operations<&Self::HandleOnClickContentsGuideOpen, &Self::HandleOnClickAcquisitionGuideOpen>();
    record.Injects<&Self::_acquisitionGuideService, &Self::_contentsGuideOpener, &Self::_eventDataTable>();
}

void UIDevWorldEventPagePresenter::Describe(ComponentRecord<UIDevWorldEventPagePresenter>& record) {
    using Self = UIDevWorldEventPagePresenter;
    record.Operations<&Self::HandleOnClickGoToVoteButton>();
    record.Injects<&Self::_tables, &Self::_villageRecord, &Self::_immediatelyVillageVisitService>();
}

namespace {
const RegisterComponent<UIEventIntroGroupPresenter> registeredUIEventIntroGroupPresenter;
const RegisterComponent<UIDevWorldEventPagePresenter> registeredUIDevWorldEventPagePresenter;
}

}
