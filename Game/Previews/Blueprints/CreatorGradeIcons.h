#pragma once

#include <vector>

#include "Base/Types/LevelKeys.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Records/Record.h"
#include "Framework/Widgets/Fwd.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// A sign for each step on the ladder of creators.
class CreatorGradeIconCatalog : public Asset {
public:
    struct Icon {
        CreatorGrade Grade{};
        int SubLevel = 1;
        Handle<Sprite> Sprite;

        static void Describe(Record<Icon>& record);
    };

    // That of nobody for a step without a sign.
    Sprite* GetSprite(CreatorGrade grade, int subLevel) const;
    static void Describe(Record<CreatorGradeIconCatalog>& record);

private:
    std::vector<Icon> _icons;
    Handle<Sprite> _fallbackIcon;
};

// Shows the sign, and tells its name when it is tapped.
class UICreatorGradeIconPresenter : public Component {
public:
    virtual void SetGrade(CreatorGrade grade, int subLevel);
    void SetGradeName(std::string gradeName) { _gradeName = std::move(gradeName); }
    virtual void HideIcon();
    void HandleOnClick();
    static void Describe(ComponentRecord<UICreatorGradeIconPresenter>& record);

protected:
    virtual UIImage& GradeIconImage() const { return *_gradeIconImage; }

private:
    Handle<UIImage> _gradeIconImage;
    Handle<RectTransform> _tooltipPosition;
    Handle<CreatorGradeIconCatalog> _creatorGradeIconCatalog;
    std::string _gradeName;
    Framework::UITooltipOpener* _tooltipOpener = nullptr;
};

}
