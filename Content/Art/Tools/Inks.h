#pragma once

#include "Content/Art/Tools/Palette.h"

// The colours of the game. Nothing is quite grey, black or white.
namespace Nimb::Content::Inks {

inline constexpr Ink Cream = 0xFFF4E0, Peach = 0xFFD9BF, Rose = 0xF6B9B4, Sky = 0xCFE4F5, Mint = 0xCDEBD3,
                     Lilac = 0xDCD0EE, Sand = 0xEBD9B4, Brick = 0xC98267;
inline constexpr Ink Red = 0xDF5F55, Blue = 0x4E86C6, Orange = 0xEF9F3F, Green = 0x58A36C, Slate = 0x66708A;
inline constexpr Ink White = 0xFFFBF2, Wood = 0xB57B4B, Trunk = 0x8A6242, Door = 0x7A5236, Stone = 0xB9B5AC,
                     Paving = 0xD9D2C3, Slabs = 0xF0E4CD, Dark = 0x474C5A, Gold = 0xF4C95A;
inline constexpr Ink Leaves = 0x5DAA54, Pine = 0x3F8F62, Hedge = 0x6DB65C, Blossom = 0xF2A6BF, Grass = 0x9ED67A,
                     Meadow = 0xB6DD86, Water = 0x6CC7E0, DeepWater = 0x3FA3CC;
// These have light of their own at night.
inline constexpr Ink Window = 0xA56E8FB5, Lamp = 0xFFFFE9A8, ShopWindow = 0xCFFFE3A0;

}
