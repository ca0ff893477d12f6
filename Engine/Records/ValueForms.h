#pragma once

#include "Engine/Core/Color.h"
#include "Engine/Core/Curve.h"
#include "Engine/Core/DateTime.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Records/JsonForm.h"

// Vectors are lists of their numbers, colours are "#RRGGBBAA", curves lists of [time, value, in, out]. Dates are texts
// that tell their distance from UTC.
namespace Nimb::Engine {

#define NIMB_DECLARE_FORM(Type)                            \
    template <>                                            \
    struct JsonForm<Type> {                                \
        static void Read(JsonReader& reader, Type& value); \
        static void Write(JsonWriter& writer, Type value); \
    }

NIMB_DECLARE_FORM(Vector2);
NIMB_DECLARE_FORM(Vector3);
NIMB_DECLARE_FORM(Vector4);
NIMB_DECLARE_FORM(Vector2Int);
NIMB_DECLARE_FORM(Vector3Int);
NIMB_DECLARE_FORM(Quaternion);
NIMB_DECLARE_FORM(Rect);
NIMB_DECLARE_FORM(Color);
NIMB_DECLARE_FORM(Curve);
NIMB_DECLARE_FORM(Gradient);
NIMB_DECLARE_FORM(DateTime);

#undef NIMB_DECLARE_FORM

}
