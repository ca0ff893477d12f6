/*
 * Fills the popup for a new grade, starts its timeline, and lets taps skip or close it. The
 * structure should be loaded beforehand, since it is only looked up here.
 */
#include "Features/CreatorStudio/Rewards/UIPublishedBlueprintGradeUpPopupPresenter.h"

#include "Base/Interface/Texts.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Timelines/Director.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Network/World/StructureModelRecordRepo.h"
#include "World/Cutscenes/CutsceneControls.h"
#include "World/Cutscenes/SkippableTimeline.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPublishedBlueprintGradeUpPopupPresenter> registeredUIPublishedBlueprintGradeUpPopupPresenter;
}

void UIPublishedBlueprintGradeUpPopupPresenter::LoadContents(const PublishedBlueprintRecord& blueprint, int grade) {
    SetText(_name, blueprint.Name);
    _grade->SetGrade(grade);
    // A structure that is not there leaves the preview image as it was.
    const auto structure = _structures->TryGetStructure(blueprint.Guid);
    if (structure) _previewImage->LoadBlueprint(structure->StructureModel, blueprint.BuildingKey);
    constexpr int topGrade = 5;
    // Grade 5 mutes by the prefix "Low", while a grade of 3, say, mutes by "Top". This comes
    // before Play so that the timeline starts with the right tracks.
    _trackMuteBehaviour->ReplaceMutePrefix({grade == topGrade ? "Low" : "Top"});
    _playableDirector->Play();
}

void UIPublishedBlueprintGradeUpPopupPresenter::HandleOnTap() {
    // Finished is asked first, so a tap at the end closes the popup instead of skipping. While the
    // timeline is neither finished nor skippable, a tap does nothing.
    if (_directorStateBehaviour->IsFinished()) {
        Framework::PopupUtils::ExitNearestPopupAsync(Owner());
    } else if (_directorStateBehaviour->IsSkippable()) {
        _directorStateBehaviour->Skip();
    }
}

void UIPublishedBlueprintGradeUpPopupPresenter::Describe(
    ComponentRecord<UIPublishedBlueprintGradeUpPopupPresenter>& record) {
    using Self = UIPublishedBlueprintGradeUpPopupPresenter;
    record.Fields<&Self::_name, &Self::_previewImage, &Self::_grade, &Self::_directorStateBehaviour,
                  &Self::_playableDirector, &Self::_trackMuteBehaviour>();
    record.Operations<&Self::HandleOnTap>();
    record.Injects<&Self::_structures>();
}

}
