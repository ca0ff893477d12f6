#pragma once

#include <optional>

#include "Base/Types/Amounts.h"
#include "Base/Types/LevelKeys.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tweens/Tween.h"
#include "Features/CreatorStudio/Fwd.h"

namespace Nimb::Game {

// How far a creator is within his grade.
class UICreatorExpSimpleGaugeBehaviour : public Component {
public:
    enum class Animate { No, Yes };

    // The gauge moves on from what it showed before.
    void LoadContents(const CreatorSimpleRecord& creator, Animate animate);
    static void Describe(ComponentRecord<UICreatorExpSimpleGaugeBehaviour>& record);

private:
    void SetExp(CreatorGrade grade, CreatorExp exp) const;
    std::string ToExpString(CreatorExp exp) const;

    Handle<SlicedFilledImage> _expGaugeImage;
    Handle<UIText> _expText;
    // Its second state belongs to a grade that is complete. May be missing.
    Handle<Framework::SimpleFSMController> _expGaugeFSMController;
    bool _useSIUnit = false;
    float _animationTime = 0.5f;
    const CreatorGradeTable* _creatorGradeTable = nullptr;

    std::optional<CreatorExp> _prevExp;
    Tween _tween;
};

}
