#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

// How often a blueprint was sold, and how far it is to its next grade.
class UIPublishedBlueprintCellPurchasePresenter : public Component {
public:
    // Leaves out the increase until that is played.
    void SetPurchaseCount(int purchasedCount, int increasedCount);
    // Counts up.
    Task<> PlayIncreaseAnimation();
    static void Describe(ComponentRecord<UIPublishedBlueprintCellPurchasePresenter>& record);

private:
    void Show(int count) const;

    // Its states: on its way, and at the highest grade.
    Handle<Framework::SimpleFSMController> _purchasedFSMController;
    Handle<UIText> _purchasedCountText, _purchasedNextGradeText;
    Handle<SlicedFilledImage> _sellingGauge;
    const BlueprintGradeTable* _blueprintGradeTable = nullptr;
    int _purchasedCount = 0, _increasedCount = 0;
    // Only the count that was set last is played to its end.
    int _version = 0;
};

}
