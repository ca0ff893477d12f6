/*
 * Prepares characters whose materials must be ready before light or colours reach them.
 * NPCPipoCustomLightApplier gives fixed renderers their own pair of materials,
 * PipoBaseSelfInitializer lets a skeleton keep those it has, and PipoInitializerForLongTake sets
 * up whole lists of both kinds of character. Initialize may be repeated without effect, but
 * ApplyLighting has to come after it.
 */
#include "World/Pipos/PipoInitializers.h"

#include "Base/Types/DebugLogger.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger npcLightLogger{"NPCPipoCustomLightApplier"};

const RegisterComponent<NPCPipoCustomLightApplier> registeredNpcLight;
const RegisterComponent<PipoBaseSelfInitializer> registeredPipoSelfInitializer;
const RegisterComponent<PipoInitializerForLongTake> registeredPipoInitializerForLongTake;

}

// Works as in PipoBaseSkeleton, but for renderers that do not change. Nothing trims the lists, so
// every handle in them must be alive at this moment, and both original materials must be assigned.
void NPCPipoCustomLightApplier::Initialize() {
    if (std::exchange(_initialized, true)) return;
    // Copies keep the light and colours of one character away from others that use the same
    // originals.
    _materialSet = PipoMaterialSet::Instantiate(*OriginalTextureMaterial, *OriginalPaletteMaterial);
    const auto show = [&](const std::vector<Handle<Renderer>>& renderers, Material* material) {
        for (const Handle<Renderer>& renderer : renderers) {
            renderer->Owner().Layer = Owner().Layer;
            renderer->SetSharedMaterial(material);
        }
    };
    show(TextureRenderers, _materialSet.TextureMaterial());
    show(PaletteRenderers, _materialSet.PaletteMaterial());
}

// Safe to ask for early, since it makes the materials if needed; ApplyLighting does not.
const PipoMaterialSet& NPCPipoCustomLightApplier::MaterialSet() {
    Initialize();
    return _materialSet;
}

void NPCPipoCustomLightApplier::ApplyLighting(const CustomLighting& lighting) {
    // Without this the set would be empty and the lines below would dereference null.
    if (!_initialized) return npcLightLogger.Error(this, "아직 초기화되지 않은 스켈레톤에 라이팅을 적용하려했습니다.");
    lighting.Apply(*_materialSet.TextureMaterial());
    lighting.Apply(*_materialSet.PaletteMaterial());
}

void NPCPipoCustomLightApplier::Describe(ComponentRecord<NPCPipoCustomLightApplier>& record) {
    using Self = NPCPipoCustomLightApplier;
    record.Field("TextureRenderers", &Self::TextureRenderers);
    record.Field("PaletteRenderers", &Self::PaletteRenderers);
    record.Field("OriginalPaletteMaterial", &Self::OriginalPaletteMaterial);
    record.Field("OriginalTextureMaterial", &Self::OriginalTextureMaterial);
}

void PipoBaseSelfInitializer::Describe(ComponentRecord<PipoBaseSelfInitializer>& record) {
    // Must be assigned, because OnAwake uses it unchecked.
    record.Field("_skeleton", &PipoBaseSelfInitializer::_skeleton);
}

void PipoInitializerForLongTake::OnStart() {
    // With the flag off, as it is by default, someone else has to call Initialize before the
    // characters are lit.
    if (_autoInitializeByStart) Initialize();
}

void PipoInitializerForLongTake::Initialize() {
    // Skeletons that were set up earlier, for example by a PipoBaseSelfInitializer, keep the
    // materials they got then.
    for (const auto& skeleton : _pipoSkeletons) skeleton->Initialize();
    for (const auto& character : _npcCustomLightRenderer) character->Initialize();
}

void PipoInitializerForLongTake::Describe(ComponentRecord<PipoInitializerForLongTake>& record) {
    using Self = PipoInitializerForLongTake;
    record.Field("_pipoSkeletons", &Self::_pipoSkeletons);
    record.Field("_npcCustomLightRenderer", &Self::_npcCustomLightRenderer);
    record.Field("_autoInitializeByStart", &Self::_autoInitializeByStart);
}

}
