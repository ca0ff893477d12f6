#pragma once

#include <vector>

#include "Base/Types/BlockKeys.h"
#include "Data/Tables/BlockGrade.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Texture.h"
#include "Features/Gacha/Fwd.h"

// The boxes that blocks come in. Each grade has its own, and each machine paints them in its own way.
namespace Nimb::Game {

class SpecialBlockGachaBox : public Component {
public:
    // The drawn block hangs on it.
    Handle<Transform> BlockRoot;
    static void Describe(ComponentRecord<SpecialBlockGachaBox>& record);
};

// Brings the boxes of a draw.
class SpecialBlockGachaFullBox : public Component {
public:
    Handle<Transform> SingleBoxRoot;
    // Exactly five.
    std::vector<Handle<Transform>> FiveBoxesRoots;
    static void Describe(ComponentRecord<SpecialBlockGachaFullBox>& record);
};

class SpecialBlockGachaBoxCatalog : public Asset {
public:
    struct TextureSet {
        Handle<Texture2D> FullBox, SGrade, AGrade, BGrade, CGrade;

        Texture2D* GetTexture(BlockGrade grade) const;
        static void Describe(Record<TextureSet>& record);
    };
    // Of one or several machines.
    struct MachineTextureSetAndFullboxTemplate {
        SpecialBlockMachineArtAssetKey ArtAssetKey;
        SpecialBlockGachaBoxCatalog::TextureSet TextureSet;
        Handle<SceneObject> FullBoxTemplate;

        static void Describe(Record<MachineTextureSetAndFullboxTemplate>& record);
    };

    // Both are null for a key that nobody has painted boxes for.
    const SceneObject* GetFullBoxTemplate(const SpecialBlockMachineArtAssetKey& key) const;
    const TextureSet* TryGetTextureSet(const SpecialBlockMachineArtAssetKey& key) const;
    const SceneObject& GetBoxTemplate(BlockGrade grade) const;
    static void Describe(Record<SpecialBlockGachaBoxCatalog>& record);

private:
    const MachineTextureSetAndFullboxTemplate* Find(const SpecialBlockMachineArtAssetKey& key) const;

    Handle<SceneObject> _sGradeBoxTemplate, _aGradeBoxTemplate, _bGradeBoxTemplate, _cGradeBoxTemplate;
    std::vector<MachineTextureSetAndFullboxTemplate> _machineSets;
};

}
