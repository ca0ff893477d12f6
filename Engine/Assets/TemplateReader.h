#pragma once

#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/SceneObject.h"

// Trees of scene objects as JSON, made to be written by hand:
//
//     {
//         "rect": {"anchorMin": [0, 0], "anchorMax": [1, 1], "size": [-40, -40]},
//         "components": {
//             "UILevelUpPopup": {"_titleText": "Frame/Title", "_star": "Icons/Star", "_duration": 0.5}
//         },
//         "children": {
//             "Frame": {"components": {"UIImage": {"Color": "#FFFFFFFF"}}},
//             "Frame/Title": {"active": false, "components": {"UIText": {"Text": "Level up!"}}}
//         }
//     }
//
// A reference to an object or a component is a path from the root, "." being the root itself. The component that fits
// is taken; "Frame:Toggle" names the class where several would do. A reference to an asset is its key. Other members of
// an object are layer, tag, position, rotation and scale, of a component "enabled"; a list holds several components of
// one class. Whatever is unknown or misspelt throws a JsonException that tells where it stands.
namespace Nimb::Engine {

// A new template, to be destroyed by its owner.
SceneObject& ReadTemplate(std::string name, std::string_view text, const FindAsset& find);

// Changes a template by a text that says as little as one field. Objects and components that are not there are added.
void ChangeTemplate(SceneObject& root, std::string_view text, const FindAsset& find);

}
