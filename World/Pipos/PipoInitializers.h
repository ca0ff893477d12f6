#pragma once

#include <vector>

#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

// Colours and light for characters that wear always the same.
class NPCPipoCustomLightApplier : public Component, public ICustomLightRenderer {
public:
    std::vector<Handle<Renderer>> TextureRenderers, PaletteRenderers;
    Handle<Material> OriginalPaletteMaterial, OriginalTextureMaterial;

    void Initialize();
    const PipoMaterialSet& MaterialSet();
    void ApplyLighting(const CustomLighting& lighting) override;

    static void Describe(ComponentRecord<NPCPipoCustomLightApplier>& record);

private:
    bool _initialized = false;
    PipoMaterialSet _materialSet;
};

// For a Pipo that stands in a scene as it was drawn.
class PipoBaseSelfInitializer : public Component {
public:
    void OnAwake() override { _skeleton->InitializeWithCurrentMaterials(); }
    static void Describe(ComponentRecord<PipoBaseSelfInitializer>& record);

private:
    Handle<PipoBaseSkeleton> _skeleton;
};

// Gets the actors of a film ready.
class PipoInitializerForLongTake : public Component {
public:
    void Initialize();
    void OnStart() override;
    static void Describe(ComponentRecord<PipoInitializerForLongTake>& record);

private:
    std::vector<Handle<PipoBaseSkeleton>> _pipoSkeletons;
    std::vector<Handle<NPCPipoCustomLightApplier>> _npcCustomLightRenderer;
    bool _autoInitializeByStart = false;
};

}
