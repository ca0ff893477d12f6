/*
 * Shows how a team changes: points that fly in, level messages, the popup for a new best level and
 * the notice about a talent. Staff changes arrive through ShowPlacement, ShowRemoval and
 * ShowReplacement, and pipos that rose elsewhere through ShowRisenPipos. Hired and risen pipos
 * meet in RaiseAsync, which chooses between popup and notices. The summary is the panel's own
 * object and changes in place. The coroutines copy the token before they wait and check it
 * afterwards, because LoadContents replaces _token with that of the next shop.
 */
#include "Features/Production/Shops/Panel/UIShopTeamMasteryPresenter.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Preferences/LastSeenValues.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Production/Shops/Panel/MasteryLevelUpPopup.h"
#include "Features/Production/Shops/Panel/UIShopProductionDetailPresenter.h"
#include "Features/Production/Shops/ShopStaffChanges.h"
#include "Features/Production/Shops/Staff/UIShopStaffPipoListPresenter.h"
#include "Framework/Screens/Notices/UINoticeOpener.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/ISoundPlayer.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

using Keys = ShopProductionTextKeys;
namespace Sounds = Framework::SoundEventNames;

void UIShopTeamMasteryPresenter::LoadContents(const ShopProductionSummary& summary, CancellationToken token) {
    // Keeps the address, not a copy. The owner must outlive this view, and its updates are seen
    // here without another call.
    _summary = &summary;
    _token = std::move(token);
}

UIShopTeamMasteryPresenter::OldLevels UIShopTeamMasteryPresenter::FindOldLevels() const {
    std::vector<PipoLevel> pipos;
    for (const auto& placed : _summary->PlacedPipos) {
        if (placed) pipos.emplace_back(placed->PerkPipoRecord->PerkKey(), placed->PerkPipoRecord->Level);
    }
    // The result maps a pipo's key to its earlier level. Callers take a pipo that is missing from
    // it as unchanged.
    return _lastCheckedLevels->FilterOutNewPipoKeyAndLevel(pipos);
}

TeamMasteryInfo UIShopTeamMasteryPresenter::GetOldTeam(const OldLevels& oldLevels) const {
    std::vector<ShopProductionSummarizeService::StaffMember> pipos;
    for (const auto& placed : _summary->PlacedPipos) {
        if (!placed) continue;
        const PerkPipoRecord& pipo = *placed->PerkPipoRecord;
        const auto old = oldLevels.find(pipo.PerkKey());
        // Rebuilds the team as it was. With one pipo now at 5 and formerly at 3, and another at 4
        // without an entry, mastery is computed from 3 and 4.
        pipos.emplace_back(pipo.PerkKey(), old == oldLevels.end() ? pipo.Level : old->second);
    }
    return _summaries->GetTeamMasteryInfo(_summary->BuildingKey, pipos);
}

void UIShopTeamMasteryPresenter::ShowRisenPipos() {
    const OldLevels oldLevels = FindOldLevels();
    const TeamMasteryInfo old = GetOldTeam(oldLevels);
    // The old values go on the screen first. They are also where the count of points starts, as
    // SetMasteryPointText remembers them.
    _production->SetMasteryLevelText(old.Level);
    _production->SetMasteryPointText(old.TotalPoint, old.BonusPoint > MasteryPoint::Zero);
    // The new level comes from the segment's present staff, the old one from the rebuilt team. The
    // lambda owns a copy of the levels, since the effect can outlast this call.
    RaiseAsync(old.Level, _summaries->GetTeamMasteryInfo(_summary->SegmentGuid).Level,
               [this, oldLevels] { return PlayRisenPiposAsync(oldLevels); });
}

Task<> UIShopTeamMasteryPresenter::PlayRisenPiposAsync(OldLevels oldLevels) {
    const CancellationToken token = _token;
    std::vector<Task<>> gains;
    for (int slot = 0; slot < std::ssize(_summary->PlacedPipos); ++slot) {
        const auto& placed = _summary->PlacedPipos[static_cast<std::size_t>(slot)];
        // An empty slot and a pipo that has not risen both give end(), so one check skips both.
        // The slot number is kept for the position of the cell.
        const auto old = placed ? oldLevels.find(placed->PerkPipoRecord->PerkKey()) : oldLevels.end();
        if (old == oldLevels.end()) continue;
        const PerkPipoDetailInfo& pipo = (*_details)[old->first];
        // The gain is the difference in worth: if level 5 brings 50 points and level 3 brought 30,
        // then 20 fly from this cell.
        gains.push_back(PlayGainAsync(slot, pipo.GetMasteryPointFromLevel(placed->PerkPipoRecord->Level) -
                                                pipo.GetMasteryPointFromLevel(old->second)));
    }
    // The first gain to arrive starts the count; the others may still be on their way.
    co_await IfAlive(*this, WhenAny(std::move(gains)));
    // Ends here if the shop was left meanwhile, or the count would run on the numbers of the next
    // one.
    token.ThrowIfRequested();
    CountTeamPoints();
}

// Whoever has brought them may have left again.
void UIShopTeamMasteryPresenter::CountTeamPoints() const {
    const TeamMasteryInfo team = _summaries->GetTeamMasteryInfo(_summary->SegmentGuid);
    _production->PlayIncreaseTeamMasteryPoint(team.TotalPoint, team.BonusPoint > MasteryPoint::Zero);
}

Task<> UIShopTeamMasteryPresenter::PlayGainAsync(int slotIndex, MasteryPoint delta) {
    return _gains->RunMasteryPointAsync(_staff->GetCellPosition(slotIndex), delta.GetValue());
}

void UIShopTeamMasteryPresenter::ShowPlacement(const PlaceOrRemovePipoResult& result) {
    // Both flows start side by side: one counts the points, the other plays the hiring, tells the
    // level and then the talent.
    ShowGainAsync(result);
    ShowHiredPipoAsync(result);
}

// Takes the result by value, as a reference from the signal might not last beyond the first wait.
Task<> UIShopTeamMasteryPresenter::ShowGainAsync(PlaceOrRemovePipoResult result) {
    const CancellationToken token = _token;
    co_await IfAlive(*this, PlayGainAsync(result.SlotIndex, result.DeltaMasteryPoint()));
    token.ThrowIfRequested();
    CountTeamPoints();
}

Task<> UIShopTeamMasteryPresenter::ShowHiredPipoAsync(PlaceOrRemovePipoResult result) {
    const CancellationToken token = _token;
    const auto playPlacement = [this, slot = result.SlotIndex] { return _staff->PlayPlaceAnimationAsync(slot); };
    // Waits for effect and popup if the level is a new best. Otherwise RaiseAsync does not wait
    // for the effect, and the talent is told right away.
    co_await IfAlive(*this, RaiseAsync(result.PrevTeamMasteryLevel, result.CurrentTeamMasteryLevel, playPlacement));
    token.ThrowIfRequested();
    TellTalent(result.SlotIndex);
}

void UIShopTeamMasteryPresenter::ShowRemoval(const PlaceOrRemovePipoResult& result) {
    // A loss is written at once, without a count.
    _production->SetMasteryPointText(result.CurrentTeamMasteryPoint, result.ExistBonusTeamMasterPoint());
    if (result.ChangedLevel()) ShowLevel(result.PrevTeamMasteryLevel, result.CurrentTeamMasteryLevel, Notice::Shown);
    // Level and points have been set from the result above, so MasteryInfo is not asked for.
    _production->LoadContents(ShopProductionContents::FreshSummary | ShopProductionContents::NewDot);
    _sounds->PlayOneShot(Sounds::BuildingshopMasteryDown);
}

void UIShopTeamMasteryPresenter::ShowReplacement(const PlaceOrRemovePipoResult& result) {
    const MasteryPoint delta = result.DeltaMasteryPoint();
    // The change in points decides. A swap that adds 15 looks like a placement, and one that takes
    // 10 plays the placing and then looks like a removal. At 0 the placing plays without news of
    // points or level.
    if (delta > MasteryPoint::Zero) return ShowPlacement(result);
    _staff->PlayPlaceAnimationAsync(result.SlotIndex);
    if (delta < MasteryPoint::Zero) ShowRemoval(result);
    _production->LoadContents(ShopProductionContents::NewDot);
    TellTalent(result.SlotIndex);
}

Task<> UIShopTeamMasteryPresenter::RaiseAsync(Level previous, Level current, std::function<Task<>()> playEffect) {
    const CancellationToken token = _token;
    // Copied before the wait, because the summary may describe another shop afterwards.
    const BuildingKey shop = _summary->BuildingKey;
    // Compared with the best level so far, not with the previous one. With a best of 3, going from
    // 2 to 3 brings a notice, and going from 3 to 4 the popup.
    const bool isBest = current > _highestLevels->Get(shop);
    if (isBest) {
        co_await CelebrateAsync(previous, current, playEffect);
        // Stored before the token is checked: a popup that was shown counts, even if the shop has
        // been left since. If the celebration is broken off by an exception, nothing is stored and
        // it can come again.
        _highestLevels->Update(shop, current);
        token.ThrowIfRequested();
    } else {
        playEffect();
    }
    if (previous < current) {
        // The popup has already told of the rise, so a notice would repeat it.
        ShowLevel(previous, current, isBest ? Notice::Hidden : Notice::Shown);
    } else {
        // After a rise the contents are loaded at the end of the top animation. Nothing plays
        // there without a rise, so they are loaded here.
        _production->LoadContents(ShopProductionContents::NewDot);
    }
}

Task<> UIShopTeamMasteryPresenter::CelebrateAsync(Level previous, Level current, std::function<Task<>()> playEffect) {
    const CancellationToken token = _token;
    _production->SetMasteryLevelNewDot(true);
    // Each effect holds the input for itself, at most for as long as the shop is shown.
    const Object effect;
    Subscription untouched = _interruptions->BeginFlowWithInputIgnoreScope(effect);
    // Leaving the shop gives the input back at once, even in the middle of the effect. The
    // callback refers to the local untouched, so this registration must be declared after it and
    // thus end before it.
    const Subscription closed = token.Register([&untouched] { untouched.Dispose(); });
    co_await IfAlive(*this, playEffect());
    token.ThrowIfRequested();
    // The popup is closed by a tap.
    untouched.Dispose();
    co_await IfAlive(*this, _levelUps->PromptAsync(_summary->BuildingKey, previous, current));
}

void UIShopTeamMasteryPresenter::ShowLevel(Level previous, Level current, Notice notice) {
    _production->SetMasteryLevelText(current);
    // Callers come with levels that differ; equal ones would pass for a rise.
    if (current < previous) return TellFall(previous, current);
    _production->PlayTopAnimator();
    if (notice == Notice::Shown) TellRise(previous, current);
}

void UIShopTeamMasteryPresenter::TellRise(Level previous, Level current) const {
    // One notice for each level reached: from 2 to 4 there are two, for 3 and for 4.
    for (Level level = previous.Next(); level <= current; level = level.Next()) {
        Tell(_teamMasteryLevelUpIcon, Keys::TeamMasteryLevelUpMessageFormat, level);
    }
    _sounds->PlayOneShot(Sounds::BuildingshopRankUp);
}

void UIShopTeamMasteryPresenter::TellFall(Level previous, Level current) const {
    // A team that falls to zero gets a single message that production has stopped, with no list of
    // levels and no rank sound.
    if (current == Level::Zero) return Tell(_productionDisabledIcon, Keys::StopSellingItemMessageFormat);
    _sounds->PlayOneShot(Sounds::BuildingshopRankDown);
    // Counts down through the levels reached: from 4 to 2 it tells 3 and then 2.
    for (int level = previous.GetValue() - 1; level >= current.GetValue(); --level) {
        Tell(_teamMasteryLevelDownIcon, Keys::TeamMasteryLevelDownMessageFormat, Level(level));
    }
}

void UIShopTeamMasteryPresenter::Tell(const Handle<Sprite>& icon, const TextKey& format,
                                      std::optional<Level> level) const {
    const std::string shop = (*_texts)[(*_shops)[_summary->BuildingKey].Name];
    // A message without a level still gets a zero as its last argument.
    _notices->Open(icon.Get(), TextRepoUtils::Format(*_texts, format, shop, level.value_or(Level::Zero).ToString()));
}

void UIShopTeamMasteryPresenter::TellTalent(int slotIndex) const {
    // Reads the slot as it is now. The pipo may have left while the popup was open, so an empty
    // slot is normal here, while a slot number out of range throws.
    const auto& placed = _summary->PlacedPipos.at(static_cast<std::size_t>(slotIndex));
    if (!placed || !placed->PipoTalentKey) return;
    std::string message = (*_texts)[Keys::AppliedPipoSkill];
    // A talent that is still held back is announced with the time left: if the delay ends in ten
    // minutes, ten minutes are formatted.
    if (const auto& delay = placed->DisabledTalentFromTo) {
        const TimeSpan rest = (delay->To() - ClockUtils::Now(*_clock)).ToTimeSpan();
        message =
            TextRepoUtils::Format(*_texts, Keys::AppliedPipoSkillWithDelayFormat, FormatTalentDelay(*_texts, rest));
    }
    _notices->Open(_addedPipoSkillIcon.Get(), message);
}

void UIShopTeamMasteryPresenter::Describe(ComponentRecord<UIShopTeamMasteryPresenter>& record) {
    using Self = UIShopTeamMasteryPresenter;
    record.Fields<&Self::_production, &Self::_staff, &Self::_teamMasteryLevelUpIcon, &Self::_teamMasteryLevelDownIcon,
                  &Self::_productionDisabledIcon, &Self::_addedPipoSkillIcon>();
    record.Injects<&Self::_summaries, &Self::_shops, &Self::_details, &Self::_texts, &Self::_clock, &Self::_gains,
                   &Self::_interruptions, &Self::_notices, &Self::_levelUps, &Self::_highestLevels,
                   &Self::_lastCheckedLevels, &Self::_sounds>();
}

namespace {
const RegisterComponent<UIShopTeamMasteryPresenter> registeredUIShopTeamMasteryPresenter;
}

}
