/*
 * Pages through a list of blocks, one at a time, with the detail presenter doing the drawing.
 * Loading, paging and refreshing all end in Show, which checks the index, fills the details, sets
 * the arrows and then the season badge. The popup's result is set once, either by the way to where
 * the block is got or by the popup being disabled.
 */
#include "Features/Collections/Blocks/UIBlockDetailPopupPresenter.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/Collections/CollectingBookRichTable.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Collections/Blocks/UIBlockDetailPresenter.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"

namespace Nimb::Game {

void UIBlockDetailPopupPresenter::LoadContents(std::vector<BlockKey> blockKeys, int selectedIndex,
                                               BlockDetailPresenterArgs args) {
    // Stored before Show, which reads both now and again on paging and refresh.
    _blockKeys = std::move(blockKeys);
    _args = std::move(args);
    Show(selectedIndex);
}

void UIBlockDetailPopupPresenter::Show(int index) {
    // A second finger may ask for more than there is.
    if (index < 0 || index >= std::ssize(_blockKeys)) return;
    _selectedIndex = index;
    const BlockKey block = _blockKeys[static_cast<std::size_t>(index)];
    // The detail presenter calls this before it starts the move, so MoveAndClose is in place
    // before OnDisable tries to set Closed.
    _detailPresenter->LoadContents((*_blockRichTable)[block].Detail, _args,
                                   [this](AcquisitionGuideType) { _result.TrySetResult(Result::MoveAndClose); });
    // The arrows vanish at the ends: of 3 blocks, index 0 has only next and index 2 only previous.
    // A single block has neither.
    _previousButtonGo->SetActive(index > 0);
    _nextButtonGo->SetActive(index + 1 < std::ssize(_blockKeys));
    ShowSeason(block);
}

void UIBlockDetailPopupPresenter::ShowSeason(BlockKey block) const {
    const auto* book = _collectingBookRichTable->TryGetCollectingBookRichInfoByBlockKey(block);
    // A block may be in no book, or in a book without a season; both count as no season.
    const bool isOfSeason = book && book->Info.SeasonKey != SeasonKey::Empty;
    // The table is asked only for a real season; otherwise an empty SeasonInfo goes through the
    // same term check.
    const SeasonInfo season = isOfSeason ? (*_seasonTable)[book->Info.SeasonKey] : SeasonInfo();
    const auto term = season.TermInfo.TryGetFromTo();
    // The badge shows only while the season runs; a block of a past season gets none.
    const bool isNow = term && term->Contains(ClockUtils::Now(*_clock));
    _seasonBadge->SetActive(isNow);
    auto* badge = _seasonBadge->GetComponent<Framework::UIElementImageAsync>();
    if (isNow && badge) badge->SetCataloguedSpriteAsync(season.BadgeIcon, Framework::Placeholder::Shown);
}

void UIBlockDetailPopupPresenter::Describe(ComponentRecord<UIBlockDetailPopupPresenter>& record) {
    using Self = UIBlockDetailPopupPresenter;
    record.Fields<&Self::_detailPresenter, &Self::_previousButtonGo, &Self::_nextButtonGo, &Self::_seasonBadge>();
    record.Operations<&Self::OnClickPrevious, &Self::OnClickNext>();
    record.Injects<&Self::_blockRichTable, &Self::_collectingBookRichTable, &Self::_seasonTable, &Self::_clock>();
}

namespace {
const RegisterComponent<UIBlockDetailPopupPresenter> registeredUIBlockDetailPopupPresenter;
}

}
