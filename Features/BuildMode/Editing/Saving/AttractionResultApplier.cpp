/*
 * Carries out what the player decides when leaving the editor of an attraction: publish it under a
 * name, save it unpublished, or drop the changes. The shared part asks the questions, loops until
 * there is a valid name or a refusal, and commits to the server. The activation and renovation
 * variants supply the popup, the request and what follows a success. Local signals and
 * celebrations come only after the server has accepted, so a failed request leaves the editor's
 * state as it was.
 */
#include "Features/BuildMode/Editing/Saving/AttractionResultApplier.h"

#include "Data/Texts/Localization.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Editing/Saving/ActivateBuildingFlow.h"
#include "Features/BuildMode/Editing/Saving/AttractionNameInputPopupOpener.h"
#include "Features/BuildMode/Editing/Saving/AttractionSaveQuestions.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Framework/Screens/Inputs/UIInputPopup.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Game/Openers/BuildMode.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/TransactionUtils.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/AttractionInfoRepo.h"
#include "Network/World/AttractionNameRepo.h"
#include "Network/World/BuildingManagementApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

using Framework::CommonPopupResult;
using Framework::UIInputPopup;

namespace {

// The common result for a cancelled or failed attempt.
constexpr std::pair nothingSaved(SaveSelectType::Close, SaveResultType::Failed);

template <class Answer, class Result>
Answer Read(const Model::Committed<Result>& committed) {
    // Without a response the answer stays empty, and its null Name tells the caller that the
    // request failed.
    const auto response = committed.Answer.TryGetResponse();
    if (!response) return {};
    // The pointer points at the validation result but shares ownership of the whole response, so
    // the result stays valid as long as the answer is kept.
    return {{response, &response->namevalidationresult()}, committed.Answer.Transaction};
}

// Holds the task by value while it waits, so the reservation comes after the celebration has
// ended.
Task<> ReserveAfterAsync(Task<> celebration, ICreatorChallengeBuildAfterFlow& flow) {
    co_await celebration;
    flow.Reserve();
}

}

// Cancel ends with nothing saved, Action1 goes on to publishing, and another answer leaves the
// loop to save without publishing. If publishing yields no result, because no name was given, the
// question is asked again.
Task<std::pair<SaveSelectType, SaveResultType>> AttractionResultApplier::SaveAndActivateBuildingAsync(
    bool showPublishAttractionNo, StructureModel originalStructure, BuildingBlueprint buildingBlueprint) {
    // Worked out once, so the question and the later celebration show the same figure.
    const GreenEssence gain = _services.Questions.GainOf(buildingBlueprint.GetStructure());
    while (true) {
        const CommonPopupResult wish = co_await _services.Questions.AskPublishAsync(gain, showPublishAttractionNo);
        if (wish == CommonPopupResult::Cancel) co_return nothingSaved;
        if (wish != CommonPopupResult::Action1) break;
        // Whoever gives no name may still want to save.
        if (const auto published = co_await PublishUnderNameAsync(buildingBlueprint, gain)) co_return *published;
    }
    const auto [isSaved, isModified] = co_await TemporarySaveBuildingAsync(originalStructure, buildingBlueprint);
    if (!isSaved) co_return nothingSaved;
    // An unchanged structure counts as saved but not modified, and so becomes NotEdit.
    co_return {SaveSelectType::NoPublish, isModified ? SaveResultType::Saved : SaveResultType::NotEdit};
}

// An empty result means that no name was given and the caller may ask again. A filled one is
// final, whether it tells of success or failure.
Task<std::optional<std::pair<SaveSelectType, SaveResultType>>> AttractionResultApplier::PublishUnderNameAsync(
    BuildingBlueprint blueprint, GreenEssence gain) {
    const Handle<UIInputPopup> popup = co_await OpenNamePopupAsync();
    // The handle turns empty if the popup is destroyed during a wait, and the loop ends.
    while (popup) {
        const std::optional<std::string> name = co_await popup->Task();
        if (!name) break;
        // Name and blueprint are passed as copies, since a rejected name leads to another round
        // with the same blueprint.
        const Answer answer = co_await PublishAsync(*name, blueprint);
        if (answer.Name && !answer.Name->isvalid()) {
            // The popup stays open with the error, and the next round waits for another name. It
            // may have gone during the request, hence the test.
            if (popup) popup->ReloadNameValidationError(*answer.Name);
            continue;
        }
        if (popup) popup->Exit();
        // Null means no response, unlike an invalid name, which was dealt with above. Nothing was
        // published, so the result is final.
        if (!answer.Name) {
            co_await _services.Questions.TellMembershipExpiredAsync();
            co_return nothingSaved;
        }
        // Reached only with a valid name.
        _services.Signals.Fire(BlockPurchaseClearSignal());
        HandlePublished(
            *name, blueprint.GetStructure(),
            {.GreenEssence = gain, .VeskMasterExp = Model::TransactionUtils::GetDeltaVeskMasterExp(answer.Changes)});
        co_return std::pair(SaveSelectType::Publish, SaveResultType::SavedAndActivated);
    }
    co_return std::nullopt;
}

Task<SaveTemporaryBuildingResult> AttractionResultApplier::TemporarySaveBuildingAsync(
    StructureModel originalStructure, BuildingBlueprint buildingBlueprint) {
    using enum Network::TemporarySaveAttractionBuildBlockInfoError;
    const StructureModel structure = buildingBlueprint.GetStructure();
    // Nothing to send. Success without Modified tells the callers that there was no change.
    if (originalStructure == structure) co_return {.Success = true};
    const auto [answer, commits] = co_await CommitAsync(
        _services.Transactor,
        _services.Api.TemporarySaveAttractionBuildBlockInfoAsync(_services.Segment->Guid, structure));
    // An expired membership gets a message of its own, which is awaited; other errors get the
    // general one.
    if (const auto error = answer.TryGetError()) {
        if (error == SVR_ERROR_52002_MEMBERSHIP_BLOCK_EXPIRED) {
            co_await _services.Questions.TellMembershipExpiredAsync();
        } else {
            _services.Questions.TellNotSaved();
        }
        // Success is not set, so the callers treat the changes as still unsaved.
        co_return {.Modified = true};
    }
    // A hook for the variants, called only after the server has taken the structure.
    HandleSaved(structure);
    co_return {.Success = true, .Modified = true};
}

// Leaving is free if nothing changed. Otherwise Action1 saves first, Action2 leaves without
// saving, and another answer stays in the editor.
Task<RevertBuildingResult> AttractionResultApplier::RevertBuildingAsync(StructureModel originalStructure,
                                                                        BuildingBlueprint buildingBlueprint) {
    if (originalStructure == buildingBlueprint.GetStructure()) co_return {.CanExit = true};
    const CommonPopupResult wish = co_await _services.Questions.AskSaveBeforeExitAsync();
    if (wish != CommonPopupResult::Action1) {
        co_return {.CanExit = wish == CommonPopupResult::Action2, .Modified = true};
    }
    const bool isSaved = (co_await TemporarySaveBuildingAsync(originalStructure, buildingBlueprint)).Success;
    // A failed save also forbids leaving, so the player does not lose the changes.
    co_return {.CanExit = isSaved, .Saved = isSaved, .Modified = true};
}

// A new attraction has no name yet, so the one of its building kind is proposed.
Task<UIInputPopup*> BuildModeResultApplier_AttractionActivation::OpenNamePopupAsync() {
    co_return &_services.NamePopups.Open(_services.Segment->BuildingKey);
}

Task<AttractionResultApplier::Answer> BuildModeResultApplier_AttractionActivation::PublishAsync(
    std::string name, BuildingBlueprint blueprint) {
    co_return Read<Answer>(co_await CommitAsync(
        _services.Transactor,
        _services.Api.ActivateOriginalAttractionAsync(_services.Segment->Guid, std::move(name), LanguageProvider::Get(),
                                                      std::move(blueprint), {})));
}

void BuildModeResultApplier_AttractionActivation::HandlePublished(const std::string& name, const StructureModel&,
                                                                  const ActivateBuildingOptionalArgs& gains) {
    // The first name of this segment, so it is added here, while a renovation updates it.
    _services.Names.Add(_services.Segment->Guid, name);
    // The celebration goes through HandleCelebration so that the variant for the creator challenge
    // can attach its own step.
    HandleCelebration(_services.ActivateBuildingFlow.AfterActivateBuildingAsync(false, _services.Segment, gains, {}));
}

void BuildModeResultApplier_CreatorChallenge::HandleCelebration(Task<> celebration) {
    // With no such flow the task is simply let go; nobody waits for the celebration then.
    if (_creatorChallengeBuildAfterFlow) ReserveAfterAsync(celebration, *_creatorChallengeBuildAfterFlow);
}

// Proposes the present name. If it is missing or empty, the name of the building kind is used, as
// for a new attraction.
Task<UIInputPopup*> BuildModeResultApplier_AttractionRenovation::OpenNamePopupAsync() {
    const std::optional<std::string> current = co_await _services.Names.GetAsync(_services.Segment->Guid);
    const bool isNamed = current && !current->empty();
    co_return isNamed ? &_services.NamePopups.Open(*current)
                      : &_services.NamePopups.Open(_services.Segment->BuildingKey);
}

Task<AttractionResultApplier::Answer> BuildModeResultApplier_AttractionRenovation::PublishAsync(
    std::string name, BuildingBlueprint blueprint) {
    const SegmentGuid guid = _services.Segment->Guid;
    const auto info = co_await _infos.GetAsync(guid);
    // Taken before the call: the blueprint is moved in the same argument list, and the order in
    // which arguments are evaluated is not fixed.
    const StructureModel structure = blueprint.GetStructure();
    // Without info about the attraction the last argument is false, so the player is not presented
    // as its first maker.
    co_return Read<Answer>(co_await CommitAsync(
        _services.Transactor, _services.Api.CompleteRenovateAttractionSegmentAsync(
                                  _services.Segment->BuildingKey, guid, structure, std::move(blueprint),
                                  std::move(name), LanguageProvider::Get(), info && info->IsOriginMaker(_user.Mid))));
}

void BuildModeResultApplier_AttractionRenovation::HandlePublished(const std::string& name,
                                                                  const StructureModel& structure,
                                                                  const ActivateBuildingOptionalArgs& gains) {
    // Name and info are brought up to date before the signal, so whoever reacts to it does not
    // read the old ones.
    _services.Names.Update(_services.Segment->Guid, name);
    _infos.Invalidate(_services.Segment->Guid);
    _services.Signals.Fire(Framework::SuccessSaveSegmentSignal{structure});
    // Not awaited, so publishing returns its result while the celebration still runs.
    _services.ActivateBuildingFlow.AfterRenovateBuildingAsync(_services.Segment, gains, {});
}

// After saving without publishing the name and info stay the same; only the purchases and the
// saved structure are announced.
void BuildModeResultApplier_AttractionRenovation::HandleSaved(const StructureModel& structure) {
    _services.Signals.Fire(BlockPurchaseClearSignal());
    _services.Signals.Fire(Framework::SuccessSaveSegmentSignal{structure});
}

}
