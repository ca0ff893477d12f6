#pragma once

#include <string_view>

#include "Content/Art/Tools/Model.h"

// What several pictures of things show: blocks, buildings and Pipos that stand somewhere in a model, and stars.
namespace Nimb::Content::PictureModels {

// Turned so, a thing shows its front to whoever takes the portrait.
constexpr Vector3 facing{-26, 32, 0};
// A place as that viewer sees it: to his right, up, and towards him.
Vector3 Seen(float right, float up, float near = 0);

struct Place {
    Vector3 Position;
    float Turn = 0, Scale = 1;
};
// By the names under which the tables know them.
void PutBlock(Model& model, std::string_view name, const Place& place);
void PutBuilding(Model& model, std::string_view name, const Place& place);
void PutPipo(Model& model, int look, Ink vest, const Place& place);

// One of five rays of a star, counted around it. Both halves lean back from the middle.
void PutRay(Model& model, int number, Ink ink, float depth = 0.5f);
// Flat ones take the places of rays that are missing, if they have an ink.
void PutStar(Model& model, int rays, Ink ink, Ink missing = 0);

}
