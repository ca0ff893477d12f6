/*
 * Builds the catalogs that tests need out of JSON text and bare templates. Names in the JSON are
 * looked up in objects while Settings reads, so whatever a catalog refers to must be entered there
 * first. Template enters its object by itself; what Settings returns is entered by the test.
 */
#pragma once

#include "Engine/Assets/AssetKind.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"
#include "Framework/System/Tests/SystemTest.h"
#include "World/Catalogs/Fwd.h"

namespace Nimb::Game {

class CatalogsTest : public SystemTest {
protected:
    // As from a file. What it refers to stands by name in "objects".
    template <class T>
    T& Settings(std::string_view json) {
        auto settings = MakeOwned<T>();
        const auto find = [this](std::string_view name, const auto&) { return objects.at(std::string(name)); };
        ReadSettings(json, find, [&](JsonReader& reader) { JsonForm<T>::Read(reader, *settings); });
        T& result = *settings;
        // Moving the owner does not move the object, so the reference taken above stays good.
        made.push_back(std::move(settings));
        return result;
    }
    // With a mesh of its own.
    SceneObject& Template(const std::string& name) {
        SceneObject& original =
            Templates::Create(name, {&ComponentClass::Of<MeshFilter>(), &ComponentClass::Of<MeshRenderer>()});
        auto mesh = MakeOwned<Mesh>();
        original.GetComponent<MeshFilter>()->SharedMesh = *mesh;
        original.GetComponent<MeshRenderer>()->SetSharedMaterial(&paint);
        made.push_back(std::move(mesh));
        objects[name] = &original;
        return original;
    }

    // Declared before made, so it is destroyed after the assets kept there.
    Material paint{"Standard"};
    std::vector<Owned<Asset>> made;
};

}
