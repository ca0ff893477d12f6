/*
 * Gives tests a skeleton to dress and nine costumes to dress it with. PiposOfTest makes the
 * skeleton, binds it with the tables and itself to the container, and then answers as the
 * appearance service. A costume, its fashion and its part share one number, so a test can follow a
 * costume from its key to the text in Worn. As the container hands out this very object, it must
 * outlive whatever uses that service.
 */
#pragma once

#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Pipos/PipoFashionTables.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"
#include "Framework/Widgets/Previews/PipoServices.h"

namespace Nimb::Framework {

// Notes what it wears.
struct SkeletonOfTest : Component, IPipoBaseSkeleton {
    void Initialize() override { ++Initialized; }
    void UpdateRendererByMaterialSet() override {}
    SceneObject& Root() override { return Owner(); }

    // A count rather than a flag, so that a test can tell a second call from the first.
    int Initialized = 0;
    // The top key applied last, as text; empty until ApplyAppearance has run.
    std::string Worn;
};

// Costumes whose keys are those of what they put on: first four tops, then coats, then hair.
class PiposOfTest : public IPipoAppearanceServiceCollection {
public:
    // The skeleton, cloth and tables below have initialisers, so they exist before this body uses
    // them.
    explicit PiposOfTest(Container& container) {
        skeleton.Owner().AddComponent<MeshFilter>().SharedMesh = Mesh::Cube();
        skeleton.Owner().AddComponent<MeshRenderer>().SetSharedMaterial(&cloth);
        container.BindSingle(costumes);
        container.BindSingle(parts);
        container.BindSingle<IPipoBaseSkeleton>(skeleton);
        container.BindSingle<IPipoAppearanceServiceCollection>(*this);
    }

    PipoAppearance GenerateOnlyOnePartsAppearance(CostumeItemKey key,
                                                  std::optional<PipoFashionKey> hairColor) const override {
        PipoAppearance appearance;
        if (hairColor) appearance.HairColorFashionKey = *hairColor;
        // The key goes into the top whatever part the costume is: costume 8, which is hair, also
        // gives top 8. That leaves one place to read in ApplyAppearance.
        appearance.TopFashionKey = PipoFashionKey(key.GetValue());
        return appearance;
    }
    void ApplyAppearance(IPipoBaseSkeleton& dressed, const PipoAppearance& appearance) const override {
        // The cast throws std::bad_cast for a skeleton of another class.
        dynamic_cast<SkeletonOfTest&>(dressed).Worn = appearance.TopFashionKey.Value().ToString();
    }

    SkeletonOfTest& skeleton = SceneObject::Create<SkeletonOfTest>("skeleton");

private:
    static std::vector<PipoFashionPartInfo> MakeParts() {
        std::vector<PipoFashionPartInfo> made;
        for (int i = 1; i <= 9; ++i) {
            PipoFashionPartInfo part;
            part.Key = PipoFashionKey(i);
            // Keys 1 to 5 become tops, 6 and 7 coats, 8 and 9 hair.
            part.Part = i <= 5   ? PipoFashionPartType::Top
                        : i <= 7 ? PipoFashionPartType::Coat
                                 : PipoFashionPartType::Hair;
            made.push_back(std::move(part));
        }
        return made;
    }
    static std::vector<CostumeItemInfo> MakeCostumes() {
        std::vector<CostumeItemInfo> made;
        for (int i = 1; i <= 9; ++i) {
            CostumeItemInfo costume;
            costume.Key = CostumeItemKey(i);
            costume.FashionKey = PipoFashionKey(i);
            // Runs against the keys, from -1 for costume 1 to -9 for costume 9, so sorting by it
            // gives another order than sorting by key.
            costume.SortBy = -i;
            // One costume differs in grade; the others keep the default.
            if (i == 2) costume.Grade = CostumeGrade::Limited;
            made.push_back(std::move(costume));
        }
        return made;
    }

    Material cloth{"Nimb/TextureOnly"};
    CostumeItemTable costumes{MakeCostumes()};
    PipoFashionPartTable parts{MakeParts()};
};

}
