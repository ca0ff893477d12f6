#pragma once

#include <string_view>

#include "Content/Art/Tools/Model.h"

// What pictures of seasons have in common.
namespace Nimb::Content::PictureParts {

void AddSnowyTree(Model& model, Vector3 place = {}, float scale = 1);
void AddAutumnTree(Model& model, Vector3 place = {});

Color ColorOf(Ink ink);
// Lays one picture over another.
void Paste(Image& image, const Image& part, int left, int bottom);
// A picture with a word beside it, in the game's letters, white with an edge of that colour.
Image DrawTitle(const Image& sign, std::string_view word, Ink edge);

}
