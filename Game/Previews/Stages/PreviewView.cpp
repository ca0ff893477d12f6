/*
 * Adds a raw image with a preferred size of 360 by 360 under the plan's parent and returns its
 * object.
 */
#include "Game/Previews/Stages/PreviewView.h"

#include "Engine/Interface/Controls.h"
#include "Engine/Interface/UIImage.h"

namespace Nimb::Game {

SceneObject& AddPreviewView(const PartPlan& plan) {
    constexpr float side = 360;
    RawImage& image = Controls::AddRectangle(plan.Name, plan.Parent).Owner().AddComponent<RawImage>();
    Controls::SetPreferredSize(image, side, side);
    return image.Owner();
}

}
