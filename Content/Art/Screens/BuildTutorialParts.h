#pragma once

#include "Content/Art/Screens/ScreenStates.h"

// What helps players who build after a plan. All but the preview is made for "Ground/Content/Work".
namespace Nimb::Content::BuildTutorialParts {

// The player builds, looks at the whole building, sees it when he begins, listens to somebody, or lets the game finish
// it.
constexpr ScreenKit::States panelStates{"Normal", "Preview", "PreviewOnStart", "Dialogue", "Skip"};

// Leads from the bar to the first place on the plot.
ScreenPart FirstStep();
// Lies over the bar.
ScreenPart RotationSign();
// How many of a kind the step has.
ScreenPart Counter();
// At the edge of the view that is nearest to the next block.
ScreenPart Direction();
// Over the place that the player does not find.
ScreenPart HelpBubble();
ScreenPart PreviewButton();
// What will be, from all sides. Made for "Ground". Any tap beside its buttons ends it.
ScreenPart Preview();

}
