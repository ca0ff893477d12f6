#pragma once

#include "Features/CreatorStudio/Fwd.h"
#include "Game/Previews/Blueprints/UIBlueprintGrade.h"

namespace Nimb::Game {

// Celebrates a blueprint that has sold so well that it has a new grade.
class UIPublishedBlueprintGradeUpPopupPresenter : public Component {
public:
    // Its blocks are known by then.
    void LoadContents(const PublishedBlueprintRecord& blueprint, int grade);
    void HandleOnTap();
    static void Describe(ComponentRecord<UIPublishedBlueprintGradeUpPopupPresenter>& record);

private:
    Handle<UIText> _name;
    Handle<BuildingPreviewImage> _previewImage;
    Handle<UIBlueprintGrade> _grade;
    Handle<SkippableTimelineDirectorStateBehaviour> _directorStateBehaviour;
    Network::StructureModelRecordRepo* _structures = nullptr;
};

}
