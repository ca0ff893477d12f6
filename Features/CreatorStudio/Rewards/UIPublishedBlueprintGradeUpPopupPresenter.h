#pragma once

#include "Engine/Timelines/Fwd.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Game/Previews/Blueprints/UIBlueprintGrade.h"

namespace Nimb::Game {

class TrackMuteBehaviour;

// Celebrates a blueprint that has sold so well that it has a new grade.
class UIPublishedBlueprintGradeUpPopupPresenter : public Component {
public:
    // Its blocks are known by then. The highest grade has a film of its own.
    void LoadContents(const PublishedBlueprintRecord& blueprint, int grade);
    void HandleOnTap();
    static void Describe(ComponentRecord<UIPublishedBlueprintGradeUpPopupPresenter>& record);

private:
    Handle<UIText> _name;
    Handle<BuildingPreviewImage> _previewImage;
    Handle<UIBlueprintGrade> _grade;
    Handle<SkippableTimelineDirectorStateBehaviour> _directorStateBehaviour;
    Handle<Director> _playableDirector;
    Handle<TrackMuteBehaviour> _trackMuteBehaviour;
    Network::StructureModelRecordRepo* _structures = nullptr;
};

}
