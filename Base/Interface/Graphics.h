#pragma once

#include "Base/Interface/Fwd.h"
#include "Engine/Interface/Graphic.h"

// Changes to a part of how a graphic looks.
namespace Nimb::Base {

inline void SetR(Graphic& graphic, float r) { graphic.Color.r = r; }
inline void SetG(Graphic& graphic, float g) { graphic.Color.g = g; }
inline void SetB(Graphic& graphic, float b) { graphic.Color.b = b; }
inline void SetRGB(Graphic& graphic, float r, float g, float b) { graphic.Color = {r, g, b, graphic.Color.a}; }
inline float GetAlpha(const Graphic& graphic) { return graphic.Color.a; }
inline void SetAlpha(Graphic& graphic, float alpha) { graphic.Color.a = alpha; }
inline void SetAlpha0(Graphic& graphic) { SetAlpha(graphic, 0); }
inline void SetAlpha1(Graphic& graphic) { SetAlpha(graphic, 1); }

// Of any image that can be filled in part. Both throw an InvalidOperationException for everything else.
void SetFillAmount(Graphic* graphic, float amount);
float GetFillAmount(Graphic* graphic);

}
