#pragma once

#include <map>
#include <string>

#include "Engine/Core/Color.h"
#include "Engine/Objects/Component.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Samples {

using namespace Engine;

// Builds things of coloured boxes, and owns what they are painted with.
class Blocks : public Component {
public:
    // The place is that of the middle of its base.
    SceneObject& Add(const std::string& name, Transform* parent, Vector3 place, Vector3 size, Color color);
    SceneObject& Add(const std::string& name, Transform* parent, const Mesh& mesh, Color color);

private:
    Material& Paint(Color color);

    std::map<std::string, Engine::Owned<Material>> _paints;
};

}
