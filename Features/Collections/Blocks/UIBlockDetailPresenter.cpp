/*
 * Fills the view of one block: name, description, how to get it, amount owned, preview and season
 * colours. LoadContents stores the block and its options first, and the other methods read them
 * from there. ShowAcquireInfos looks up the guide action, on which the buttons, the guide text and
 * the later click depend. Day and night share one path, SetDayNightPhase, which also sets the
 * locked look and starts the season colours.
 */
#include "Features/Collections/Blocks/UIBlockDetailPresenter.h"

#include "Base/Numbers/NumberText.h"
#include "Base/Scenes/SceneObjectGroup.h"
#include "Base/Types/DebugLogger.h"
#include "Base/Types/KeySets.h"
#include "Base/Types/Value.h"
#include "Data/Tables/Blocks/BlockDetailInfo.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Tables/Collections/CollectingBookRichTable.h"
#include "Data/Tables/Shops/MembershipTables.h"
#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Collections/Blocks/BlockDetailPopupBySeasonCatalog.h"
#include "Framework/Widgets/Elements/Badges.h"
#include "Framework/Widgets/Elements/Groups.h"
#include "Game/Previews/Blocks/BlockPreviewImage.h"
#include "Game/Rules/Collections/BlockUnlockedChecker.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Items/Inventories.h"
#include "World/DayNight/Model/DayNightCurveProvider.h"

namespace Nimb::Game {

using Keys = BlockDetailTextKeys;
using SpecialView = BlockDetailPresenterArgs::UnlockSpecialBlockViewType;

namespace {

// Hides the whole object when there are no words, so callers pass an empty string to leave a line
// out.
void ShowText(UIText& text, const std::string& words) {
    text.Owner().SetActive(!words.empty());
    text.Text = words;
}

// These three groups do not overlap. A type in none of them, such as Error_NotImplementedType,
// shows no button at all.
bool LeadsToShop(AcquisitionGuideType type) {
    using enum AcquisitionGuideType;
    return type == CashShopGroup || type == CashShopPeriodic || type == CashShopMembership;
}
bool LeadsToMachine(AcquisitionGuideType type) {
    using enum AcquisitionGuideType;
    return type == StaticBlockMachine || type == DynamicBlockMachine;
}
bool LeadsToVillage(AcquisitionGuideType type) {
    using enum AcquisitionGuideType;
    return type == Building || type == Event;
}

}

void UIBlockDetailPresenter::LoadContents(const BlockDetailInfo& detailInfo, BlockDetailPresenterArgs args,
                                          OnClickedAcquireButton onClickedAcquireButton) {
    // Only a pointer is kept, so the info must outlive its display here.
    _detailInfo = &detailInfo;
    _args = std::move(args);
    _onClickedAcquireButton = std::move(onClickedAcquireButton);
    ShowIdentity();
    ShowDescription();
    ShowAcquireInfos();
    _blockPreviewImage->LoadBlock(detailInfo.Key, detailInfo.IsWallPart);
    // Each load starts at day again, even if the last block was left at night.
    SetDayNightPhase(DayNightPhase::Day);
}

bool UIBlockDetailPresenter::IsUnlocked() const {
    // Mannequins count as unlocked without asking the checker.
    return _detailInfo->IsMannequin || _services->Unlocked.IsUnlocked(_detailInfo->Key);
}

void UIBlockDetailPresenter::ShowIdentity() const {
    const bool isSpecial = _detailInfo->IsSpecialBlock();
    // Regular blocks have no name line, only the code: a CodeName of A12 reads ID. A12.
    ShowText(*_blockNameText, isSpecial ? _services->Texts[_detailInfo->Name] : "");
    ShowText(*_blockCodeText, _detailInfo->CodeName.empty() ? "" : "ID. " + _detailInfo->CodeName);
    _blockType->Text = isSpecial ? "SPECIAL" : "REGULAR";
    // A regular block leaves the badge's old content as it is.
    if (isSpecial) _gradeBadge->LoadContent(_detailInfo->Grade);
    _soundIcon->SetActive(_detailInfo->IsSoundIncluded);
    _dayNightButtonRoot->SetActive(_detailInfo->IsEmissive);
    _membershipIcon->SetActive(_detailInfo->IsMembership);
}

void UIBlockDetailPresenter::ShowDescription() const {
    // The first match wins: membership, then mannequin, then special. Only a special block that is
    // neither of the others shows a description of its own.
    TextKey description = Keys::NormalBlockCommonDesc;
    if (_detailInfo->IsMembership) {
        description = Keys::MembershipBlockCommonDesc;
    } else if (_detailInfo->IsMannequin) {
        description = Keys::MannequinBlockCommonDesc;
    } else if (_detailInfo->IsSpecialBlock()) {
        description = _detailInfo->Desc;
    }
    ShowText(*_descriptionText, _services->Texts[description]);
    _completeText->Text = _services->Texts[_detailInfo->IsMembership ? Keys::MembershipActivated : Keys::FoundComplete];
}

void UIBlockDetailPresenter::ShowAcquireInfos() {
    _lockAcquireRoot->SetActive(!_args.AlwaysHideLockAcquireArea);
    // Membership blocks share one guide from the settings in place of their own. This must be set
    // before the two steps below, which read it.
    _acquisitionGuideAction = _services->Guides.TryGetAction(
        _detailInfo->IsMembership ? _services->Memberships.MembershipBlockAcquisitionGuide
                                  : _detailInfo->AcquisitionGuide);
    ShowGoToButtons();
    if (IsUnlocked()) {
        ShowOwned();
    } else {
        // Written only for locked blocks; for unlocked ones the owned area is filled instead.
        _unlockAcquireGuideText->Text = GetGuideText();
    }
}

void UIBlockDetailPresenter::ShowGoToButtons() const {
    // An unlocked regular block needs no way to get it. A special one keeps its button, as the
    // player can own more than one.
    const bool isHidden = _args.AlwaysHideAcquireButton || (IsUnlocked() && !_detailInfo->IsSpecialBlock());
    // The error type stands for no button here, so one value covers both a hidden button and a
    // missing guide.
    const auto type = isHidden || !_acquisitionGuideAction ? AcquisitionGuideType::Error_NotImplementedType
                                                           : _acquisitionGuideAction->Entry.Type;
    const bool isAtHome = _services->Mode.CurrentGameModeKey() == GameModeKeys::MyVillage;
    _gotoAcquireOtherButtonGroup->SetActive(LeadsToShop(type) || LeadsToMachine(type));
    // Ways to a building or an event are offered only while the player is in his own village.
    _gotoAcquireBuildingButtonGroup->SetActive(LeadsToVillage(type) && isAtHome);
    if (LeadsToShop(type)) _gotoImageGroup->SetImage(_gotoCashShopImage.Get());
    if (LeadsToMachine(type)) _gotoImageGroup->SetImage(_gotoSpecialBlockGachaShopImage.Get());
}

void UIBlockDetailPresenter::ShowOwned() const {
    // A number is shown for mannequins in any mode, and for special blocks only under OwnedCount.
    // All others get the complete text.
    const bool isCounted =
        _detailInfo->IsMannequin ||
        (_detailInfo->IsSpecialBlock() && _args.UnlockSpecialBlockViewTypeValue == SpecialView::OwnedCount);
    _goOwnedAmountNotiRoot->SetActive(isCounted);
    _goUnlockCompleteNotiRoot->SetActive(!isCounted);
    if (!isCounted) return;
    const BlockKey key = _detailInfo->Key;
    // Amounts given by the caller apply to special blocks only; mannequins always use the
    // inventory.
    const int* given = _detailInfo->IsMannequin ? nullptr : _args.OwnedOverrideValues.Find(key);
    const int owned = _detailInfo->IsMannequin ? _services->Mannequins[key] : _services->SpecialBlocks[key];
    // The pointer is tested and not the number, so a given amount of 0 is shown as 0 and does not
    // fall back to the inventory.
    _hasAmountText->Text = ToStringInCommaStyle(given ? *given : owned);
}

std::string UIBlockDetailPresenter::GetGuideText() const {
    const TextRepo& texts = _services->Texts;
    // No action means that there is no way to get the block at present, which has its own text.
    if (!_acquisitionGuideAction) return texts[Keys::DescAcquireGuideDisable];
    const AcquisitionGuideEntry& entry = _acquisitionGuideAction->Entry;
    switch (entry.Type) {
        using enum AcquisitionGuideType;
        case CashShopGroup:
        case CashShopPeriodic: return texts[Keys::DescAcquireGuideCashShop];
        case CashShopMembership: return texts[Keys::DescAcquireGuideMembership];
        case StaticBlockMachine:
        case DynamicBlockMachine: return texts[Keys::DescAcquireGuideBlockGacha];
        case Building:
            // For this type the entry's value is a building key, and the building's name is put
            // into the sentence.
            return TextRepoUtils::Format(texts, Keys::DescFormatAcquireGuideBuildingKey,
                                         texts[_services->Buildings[BuildingKey(entry.Value)].Name]);
        case Event: return texts[Keys::DescAcquireGuideEvent];
        // A new guide type needs a case here, or showing a locked block with it throws.
        default: ThrowOutOfRange("type", static_cast<int>(entry.Type));
    }
}

// A mannequin is in the day state whatever the phase.
bool UIBlockDetailPresenter::IsDay() const { return _currentPhase == DayNightPhase::Day || _detailInfo->IsMannequin; }

void UIBlockDetailPresenter::ShowStates() const {
    // Special is tested last and so wins over mannequin if a block is both.
    BlockType type = _detailInfo->IsMannequin ? BlockType::Mannequin : BlockType::Normal;
    if (_detailInfo->IsSpecialBlock()) type = BlockType::Special;
    _blockTypeFSMController->SetStateWithoutTransition(static_cast<int>(type));
    _unlockedFSMController->SetStateWithoutTransition(IsUnlocked());
    _dayNightFSMController->SetStateWithoutTransition(IsDay());
    // Being locked and looking locked differ: with AlwaysLockAlpha1 a locked block keeps full
    // colour and no cover, while the unlocked controller still gets the true state.
    const bool looksLocked = !IsUnlocked() && !_args.AlwaysLockAlpha1;
    // Alpha is written both ways, since the same view may have shown a locked block before.
    for (const Handle<Graphic>& target : _targets) target->Color.a = looksLocked ? 0.5f : 1;
    _lockCoverGo->SetActive(looksLocked);
}

void UIBlockDetailPresenter::SetDayNightPhase(DayNightPhase phase) {
    const Vector4 phases = _dayNightCurveProvider->KeyPhases();
    // Of the curve's key phases, x is used for day and z for night.
    _blockPreviewImage->SetDayNightProgress(phase == DayNightPhase::Day ? phases.x : phases.z);
    // Must be set before ShowStates, which asks IsDay.
    _currentPhase = phase;
    ShowStates();
    // Not awaited: the rest of the view is ready while the colours may still be loading.
    ShowSeasonColorsAsync();
}

void UIBlockDetailPresenter::HandleOnToggleDayNightMode() {
    SetDayNightPhase(_currentPhase == DayNightPhase::Day ? DayNightPhase::Night : DayNightPhase::Day);
}

void UIBlockDetailPresenter::HandleOnGoToAcquire() {
    if (!_acquisitionGuideAction) return;
    // The way there hides this at once, or is the end of it.
    if (_onClickedAcquireButton) _onClickedAcquireButton(_acquisitionGuideAction->Entry.Type);
    // Taken before the move starts, so that nothing of this object is read after ExecuteAsync,
    // which may end it.
    const BlockKey block = _detailInfo->Key;
    GameEventBus& events = _services->Events;
    _acquisitionGuideAction->ExecuteAsync();
    events.OnGoToBlockAcquireContents(block);
}

// Blocks of no season keep the colours that are there.
Task<> UIBlockDetailPresenter::ShowSeasonColorsAsync() {
    // Kept across the wait below, to tell whether the view has since gone to another block.
    const BlockKey block = _detailInfo->Key;
    const auto* book = _services->Books.TryGetCollectingBookRichInfoByBlockKey(block);
    if (!book) co_return;
    if (book->Info.SeasonKey == SeasonKey::Empty) {
        _activatedSeasonKey.reset();
        co_return;
    }
    // Paging among blocks of one season loads its colours once; later blocks reuse the catalog
    // held. An empty key differs from every season and so leads to a load.
    if (_activatedSeasonKey != book->Info.SeasonKey) {
        auto* colors = co_await IfAlive(*this, AssetCatalog::Instance().LoadAsync<BlockDetailPopupBySeasonCatalog>(
                                                   book->Info.DetailPopupImageAsset));
        // The player has paged on during the load. Nothing is stored, so late colours do not
        // replace those of the block now shown.
        if (_detailInfo->Key != block) co_return;
        // Catalog and key are set together, so that a set key always names the season of the
        // catalog held.
        _loadedSeasonCatalog = colors;
        _activatedSeasonKey = book->Info.SeasonKey;
    }
    _bgImage->Color = _loadedSeasonCatalog->BlockDetailBgColor;
    _bgGradient->FirstColor = _loadedSeasonCatalog->BlockDetailBgGradationColor1;
    _bgGradient->SecondColor = _loadedSeasonCatalog->BlockDetailBgGradationColor2;
}

void UIBlockDetailPresenter::Describe(ComponentRecord<UIBlockDetailPresenter>& record) {
    using Self = UIBlockDetailPresenter;
    // A new handle in the class must be added to this list as well, just as a new click handler
    // belongs in Operations.
    record.Fields<&Self::_targets, &Self::_blockTypeFSMController, &Self::_unlockedFSMController,
                  &Self::_dayNightFSMController, &Self::_blockNameText, &Self::_blockCodeText, &Self::_blockType,
                  &Self::_unlockAcquireGuideText, &Self::_hasAmountText, &Self::_completeText, &Self::_descriptionText,
                  &Self::_gradeBadge, &Self::_soundIcon, &Self::_dayNightButtonRoot, &Self::_membershipIcon,
                  &Self::_goUnlockCompleteNotiRoot, &Self::_goOwnedAmountNotiRoot, &Self::_lockAcquireRoot,
                  &Self::_lockCoverGo, &Self::_blockPreviewImage, &Self::_bgImage, &Self::_bgGradient,
                  &Self::_gotoAcquireOtherButtonGroup, &Self::_gotoAcquireBuildingButtonGroup, &Self::_gotoImageGroup,
                  &Self::_gotoCashShopImage, &Self::_gotoSpecialBlockGachaShopImage, &Self::_dayNightCurveProvider>();
    record.Operations<&Self::HandleOnToggleDayNightMode, &Self::HandleOnGoToAcquire>();
    record.Injects<&Self::_services>();
}

// Recorded here beside its only user in this feature's detail view. All five colours are listed,
// though this view applies three.
void BlockDetailPopupBySeasonCatalog::Describe(Record<BlockDetailPopupBySeasonCatalog>& record) {
    using Self = BlockDetailPopupBySeasonCatalog;
    record.Fields<&Self::BlockDetailBgColor, &Self::BlockDetailBgGradationColor1, &Self::BlockDetailBgGradationColor2,
                  &Self::BlockListBgGradationColor1, &Self::BlockListBgGradationColor2>();
}

namespace {
// Both are constructed with the program's statics, without any call from elsewhere.
const RegisterSettings<BlockDetailPopupBySeasonCatalog> registeredBlockDetailPopupBySeasonCatalog;
const RegisterComponent<UIBlockDetailPresenter> registeredUIBlockDetailPresenter;
}

}
