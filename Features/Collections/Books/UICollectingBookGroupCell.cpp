/*
 * Shows one block group in a list: its name or title picture, its progress, its badges and the
 * state of its reward. LoadContents draws all of this for a key, while a received reward redraws
 * only the part in ShowState. A tap goes to a callback with the key of the group, so what opens is
 * decided outside the cell.
 */
#include "Features/Collections/Books/UICollectingBookGroupCell.h"

#include <fmt/format.h>

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Collections/CollectingBookRichTable.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Collections/Books/CollectingBookNewFlagPresenter.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Rules/Collections/CollectingBookChecker.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

using Framework::Placeholder;

void UICollectingBookGroupCell::OnStart() {
    _received =
        _transactionNotifier->Subscribe<Model::ReceiveCollectingBookRewardInfoCommand>([this](const auto& command) {
            // The command may come before a group is loaded, or be about another group; both are
            // ignored.
            if (_collectingBookInfo && command.Key == _collectingBookInfo->Key) ShowState();
        });
}

void UICollectingBookGroupCell::LoadContents(BlockGroupKey key) {
    const CollectingBookRichInfo& book = (*_collectingBookRichTable)[key];
    _collectingBookInfo = &book.Info;
    const bool isOfSeason = book.Info.SeasonKey != SeasonKey::Empty;
    // The bool serves as the state number: 0 without a season, 1 with one.
    _seasonFSMController->SetStateWithoutTransition(isOfSeason);
    // With an empty icon neither image is touched. Otherwise the season decides which of the two
    // gets it.
    if (!book.Info.Icon.empty()) {
        (isOfSeason ? _cellImageAsync : _basicBgImageAsync)
            ->SetCataloguedSpriteAsync(book.Info.Icon, Placeholder::Shown);
    }
    ShowName();
    _rateImage->FillAmount = _collectingBookChecker->GetProgressRate(key);
    _countText->Text =
        fmt::format("{}/{}", _collectingBookChecker->GetUnlockedCountByGroup(key), book.GroupMemberInfos.Count());
    // Asked with the time alone, without the registry of seen updates that the new flag looks
    // into.
    _updateBadgeGo->SetActive(book.Info.EnableUpdateLabel(ClockUtils::Now(*_clock)));
    ShowState();
}

void UICollectingBookGroupCell::ShowName() const {
    // A cell may have no title image, and then shows its name as text even for a season.
    const bool hasTitle = _titleImageAsync && _collectingBookInfo->SeasonKey != SeasonKey::Empty;
    _name->Owner().SetActive(!hasTitle);
    _name->Text = (*_textRepo)[_collectingBookInfo->Name];
    if (!_titleImageAsync) return;
    _titleImageAsync->Owner().SetActive(hasTitle);
    if (!hasTitle) return;
    const SeasonInfo& season = (*_seasonTable)[_collectingBookInfo->SeasonKey];
    _titleImageAsync->SetCataloguedSpriteAsync(season.TitleImageAssetInfo.Get(), Placeholder::Shown);
}

void UICollectingBookGroupCell::ShowState() const {
    const BlockGroupKey key = _collectingBookInfo->Key;
    _simpleFSMController->SetStateWithoutTransition(static_cast<int>(_collectingBookChecker->GetGroupState(key)));
    const bool canGetReward = _collectingBookChecker->CanGetReward(key);
    _greenDotGo->SetActive(canGetReward);
    // While a reward waits, the green dot takes the place of the new flag. Key 0 keeps a flag of a
    // group from redrawing itself on later signals, but also leaves it as it was, so it is hidden
    // explicitly below. Once the reward is received, ShowState runs again and gives the real key
    // back.
    _newFlagPresenter->SetKey(canGetReward ? 0 : key.GetValue());
    if (canGetReward) _newFlagPresenter->SetActive(false);
}

void UICollectingBookGroupCell::OpenDetailPopup() {
    // No callback may have been set, and then a tap does nothing.
    if (_onClick) _onClick(_collectingBookInfo->Key);
}

void UICollectingBookGroupCell::Describe(ComponentRecord<UICollectingBookGroupCell>& record) {
    using Self = UICollectingBookGroupCell;
    record.Fields<&Self::_simpleFSMController, &Self::_seasonFSMController, &Self::_name, &Self::_countText>();
    // Listed apart from the other fields because it may be absent, which is why ShowName tests it.
    record.Field<&Self::_titleImageAsync>().With(LeftOut{});
    record.Fields<&Self::_cellImageAsync, &Self::_basicBgImageAsync, &Self::_newFlagPresenter, &Self::_greenDotGo,
                  &Self::_updateBadgeGo, &Self::_rateImage>();
    record.Operations<&Self::OpenDetailPopup>();
    record.Injects<&Self::_textRepo, &Self::_collectingBookRichTable, &Self::_collectingBookChecker,
                   &Self::_seasonTable, &Self::_clock, &Self::_transactionNotifier>();
}

namespace {
const RegisterComponent<UICollectingBookGroupCell> registeredUICollectingBookGroupCell;
}

}
