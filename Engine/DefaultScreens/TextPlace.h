#pragma once

#include "Engine/DefaultScreens/PartLook.h"

namespace Nimb::Engine {

// A text is a title, a value or a message by the last word of its field.
PartPlace PlaceOfText(std::string_view name);

// A picture is an icon by its name.
PartPlace PlaceOfPicture(std::string_view name);

Component& MakeText(const PartPlan& plan);

// Tells in a word or two that something is so, for objects that are only switched on and off.
SceneObject& AddTag(const PartPlan& plan);
// The small mark of something new.
SceneObject& AddDot(const PartPlan& plan);
// Lies behind what is chosen.
SceneObject& AddSelectionFrame(const PartPlan& plan);

}
