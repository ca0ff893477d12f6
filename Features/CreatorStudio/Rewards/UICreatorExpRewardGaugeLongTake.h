#pragma once

#include "Base/Types/Amounts.h"
#include "Base/Types/LevelKeys.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tweens/Tween.h"
#include "Features/CreatorStudio/Fwd.h"

namespace Nimb::Game {

class CreatorGradeIconCatalog;

// Fills step after step of the player's grade with what he has just gained. A tap skips to the end, the next one closes
// the popup.
class UICreatorExpRewardGaugeLongTake : public Component {
public:
    void LoadContents(CreatorGrade grade, CreatorExp from, CreatorExp to);
    void HandleOnTap();
    static void Describe(ComponentRecord<UICreatorExpRewardGaugeLongTake>& record);

private:
    void FillStep(CreatorExp from);
    void Show(CreatorExp exp) const;

    Handle<SlicedFilledImage> _fill;
    Handle<UIText> _expText;
    Handle<UIImage> _creatorGradeSubLevelImage;
    Handle<CreatorGradeIconCatalog> _creatorGradeIconCatalog;
    const CreatorGradeTable* _creatorGradeTable = nullptr;
    CreatorGrade _grade{};
    CreatorExp _to;
    bool _isFinished = false;
    Tween _tween;
};

}
