#pragma once

#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

// Changes a tree of scene objects by a JSON text, which may say as little as one field. Objects and components that it
// names and that are not there yet are added, so an empty object becomes a whole template.
//
//     {
//         "rect": {"anchorMin": [0, 0], "anchorMax": [1, 1], "size": [-40, -40]},
//         "components": {
//             "UILevelUpPopup": {"_titleText": "Frame/Title", "_icon": "Icons/Star", "_duration": 0.5}
//         },
//         "children": {
//             "Frame": {"components": {"UIImage": {"Color": "#FFFFFFFF"}}, "children": {"Title": {...}}}
//         }
//     }
//
// References to objects and components are paths from the root, "." being the root itself; "Frame:Toggle" names one
// class of several. References to assets are their keys. What is unknown or misspelt throws a JsonException that tells
// where it stands.
void ApplyTemplate(std::string_view text, SceneObject& root, const FindAsset& find);

}
