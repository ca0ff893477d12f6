#pragma once

namespace Nimb::Base {

// The parts that make up a Pipo's looks.
enum class PipoFashionPartType { Hair, Eye, Eyebrow, Mouth, Top, Bottom, Coat, AccFace, AccBreast, AccWaist };
// Where they hang on its skeleton.
enum class PipoPartType {
    AccBreast,
    AccWaist,
    AccFace,
    AddHandL,
    AddHandR,
    HeadEye,
    HeadEyebrow,
    HeadHair,
    HeadMouth,
    PipoBase,
    DressTop,
    DressBottom,
    DressShoes,
    DressCoat,
};
enum class CustomizeCategoryType { SkinColor, Eyebrow, Eye, Mouth };

enum class PerkPipoGrade { Citizen, Expert, Master };
// How a perk Pipo that was drawn is shown.
enum class PipoGainState { None, New, BeforeLevelUp, AfterLevelUp, MaxLevel };

}
