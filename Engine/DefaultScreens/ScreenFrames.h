#pragma once

#include "Engine/DefaultScreens/ScreenLayouts.h"
#include "Engine/DefaultScreens/Section.h"

// What stands around the parts of a screen.
namespace Nimb::Engine::Sections {

// Lists at one side, all else in a card at the other, under a title with the way back.
void MakePage(Section& section);
// Covers no more than it must: a title with the way back in one corner, and a card with all else at the other side.
void MakeView(Section& section);
// A page without a frame, for one within another screen.
void MakePart(Section& section);
// A box in the middle with a title, what there is to know, and the answers.
void MakeDialog(Section& section);
// A small one of the size of what it holds.
void MakeBox(Section& section);
// The same for a list of several.
void MakeStrip(Section& section);

// A row of buttons that goes on below where there is no room.
EvenRows& AddActions(Transform& parent);
// The same for tiles.
EvenRows& AddTiles(const std::string& name, Transform& parent);

}
