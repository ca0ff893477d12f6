/*
 * Dresses a body by hanging part instances on its pivots and making their renderers share one
 * texture and one palette material. Initialize creates those two materials; AttachInstance sorts
 * new renderers into the two lists, and ShowMaterials later uses the lists to switch everything at
 * once. A caller may lend another material set for a while, which changes what is shown but not
 * the skeleton's own set. Parts with foreign shaders get their materials from a separate
 * collection. ResetAppearance, Clear and ApplyLighting need a skeleton that is already set up.
 */
#include "World/Pipos/PipoBaseSkeleton.h"

#include <algorithm>

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/Templates.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger skeletonLogger{"PipoBaseSkeleton"};
const RegisterComponent<PipoBaseSkeleton> registeredPipoBaseSkeleton;

}

void PipoBaseSkeleton::Initialize() {
    // The flag is raised before the work, so later calls return at once and the materials are made
    // a single time. InitializeWithCurrentMaterials shares it: whichever of the two runs first
    // decides whose materials are used.
    if (std::exchange(_initialized, true)) return;
    _materialSet = PipoMaterialSet::Instantiate(*OriginalTextureMaterial, *OriginalPaletteMaterial);
    if (Animator) Animator->WritesDefaultsOnDisable = true;
    UpdateRendererByMaterialSet();
}

// Needs at least one renderer in both lists, each first one with a material, and an Animator. The
// materials are borrowed, so colours applied later also show on anything else that uses them.
void PipoBaseSkeleton::InitializeWithCurrentMaterials() {
    if (std::exchange(_initialized, true)) return;
    _materialSet = PipoMaterialSet::WithoutInstantiate(*TextureRenderers.front()->SharedMaterial(),
                                                       *PaletteRenderers.front()->SharedMaterial());
    Animator->WritesDefaultsOnDisable = true;
}

// Sets the skeleton up on demand, which lets ApplyMaterials be called on a fresh one.
const PipoMaterialSet& PipoBaseSkeleton::MaterialSet() {
    Initialize();
    return _materialSet;
}

void PipoBaseSkeleton::UpdateRendererByMaterialSet() {
    _overrideMaterialSet = nullptr;
    _materialPropertyBlock.reset();
    ShowMaterials();
}

void PipoBaseSkeleton::UpdateRendererByMaterialSet(const PipoMaterialSet& materialSet,
                                                   const MaterialPropertyBlock* properties) {
    _overrideMaterialSet = &materialSet;
    // The properties are copied, unlike the set, which is kept by pointer. Null drops any block
    // from an earlier call.
    _materialPropertyBlock = properties ? std::optional(*properties) : std::nullopt;
    ShowMaterials();
}

void PipoBaseSkeleton::ShowMaterials() {
    // Must come first, because the loops below dereference each handle and a part may have been
    // destroyed since the last call.
    TrimNullRenderers();
    const auto show = [&](const std::vector<Handle<Renderer>>& renderers, Material* material) {
        for (const Handle<Renderer>& renderer : renderers) {
            // Parts follow the layer of the root, so a camera that draws by layer sees the Pipo
            // whole.
            renderer->Owner().Layer = Owner().Layer;
            renderer->SetSharedMaterial(material);
            if (_materialPropertyBlock) renderer->SetProperties(*_materialPropertyBlock);
        }
    };
    show(TextureRenderers, ShownMaterials().TextureMaterial());
    show(PaletteRenderers, ShownMaterials().PaletteMaterial());
}

void PipoBaseSkeleton::TrimNullRenderers() {
    const auto isGone = [](const Handle<Renderer>& renderer) { return !renderer; };
    std::erase_if(TextureRenderers, isGone);
    std::erase_if(PaletteRenderers, isGone);
}

void PipoBaseSkeleton::ApplyAppearance(const PipoAppearanceAsset& appearance) {
    // Colours and cloths go to the skeleton's own set even while a lent one is shown; they appear
    // once the own set is back.
    ApplyMaterials(appearance);
    // An entry without a template still empties its pivot, since the old part is detached before
    // the null is noticed. If two entries share a pivot, the later one stays.
    for (const auto& part : appearance.Parts()) AttachPartOnlyOne(part.Template.Get(), *GetPartTransform(part.Type));
}

// The result is null when the pivot was not assigned, so it needs a check wherever that can
// happen.
Transform* PipoBaseSkeleton::GetPartTransform(PipoPartType part) const {
    switch (part) {
        case PipoPartType::AccBreast: return Breast.Get();
        case PipoPartType::AccWaist: return Waist.Get();
        case PipoPartType::AccFace: return Face.Get();
        case PipoPartType::AddHandL: return HandL.Get();
        case PipoPartType::AddHandR: return HandR.Get();
        case PipoPartType::HeadEye: return Eye.Get();
        case PipoPartType::HeadEyebrow: return Eyebrow.Get();
        case PipoPartType::HeadHair: return Hair.Get();
        case PipoPartType::HeadMouth: return Mouth.Get();
        default: throw ArgumentOutOfRangeException("part");
    }
}

SceneObject* PipoBaseSkeleton::AttachPart(const SceneObject* original, Transform& pivot) {
    if (!original) return nullptr;
    SceneObject& instance = Templates::Instantiate(*original, &pivot);
    AttachInstance(instance, pivot);
    return &instance;
}

SceneObject* PipoBaseSkeleton::AttachPartOnlyOne(const SceneObject* original, Transform& pivot) {
    // Detaching goes first; afterwards it would take the new part away too.
    DetachPart(&pivot);
    return AttachPart(original, pivot);
}

// Also serves instances made elsewhere, hence the setup and the parenting here. The instance keeps
// its own pose; only materials, layer and properties are changed on its renderers.
void PipoBaseSkeleton::AttachInstance(SceneObject& instance, Transform& pivot) {
    Initialize();
    instance.GetTransform().SetParent(&pivot);
    // Inactive renderers are included, or they would show the template's material when switched on
    // later.
    for (Renderer* renderer : instance.GetComponentsInChildren<Renderer>(Inactive::Included)) {
        const Material* shown = renderer->SharedMaterial();
        if (!shown) continue;
        // Matches by shader name. A hat with the shader "Nimb/PipoPalette" gets the palette
        // material and joins PaletteRenderers; a renderer with an unknown shader gets null here
        // and joins neither list.
        Material* shared = ShownMaterials().Find(*shown);
        if (shared)
            (shared == ShownMaterials().TextureMaterial() ? TextureRenderers : PaletteRenderers).push_back(renderer);
        // Foreign shaders take a material from the collection, which ApplyLighting reaches through
        // ExposeInstanceMaterials. ShowMaterials does not touch them.
        renderer->SetSharedMaterial(shared ? shared : &_materialCollection.IncreaseRefCount(*shown));
        renderer->Owner().Layer = Owner().Layer;
        if (_materialPropertyBlock) renderer->SetProperties(*_materialPropertyBlock);
    }
    TrimNullRenderers();
}

void PipoBaseSkeleton::DetachPart(Transform* pivot) {
    if (!pivot) return;
    // Renderers leave the lists before their objects are destroyed, so that no later switch of
    // materials reaches a part on its way out.
    for (const Renderer* renderer : pivot->Owner().GetComponentsInChildren<Renderer>(Inactive::Included)) {
        const auto isIt = [&](const Handle<Renderer>& other) { return other.Get() == renderer; };
        std::erase_if(TextureRenderers, isIt);
        std::erase_if(PaletteRenderers, isIt);
    }
    // Counts on Destroy leaving the children in place during the loop. If it removed them at once,
    // with two children the second would move to index 0 and be skipped.
    for (int i = 0; i < pivot->ChildCount(); ++i) {
        SceneObject& part = pivot->GetChild(i).Owner();
        // Hides the part right away, whenever the destruction itself takes place.
        part.SetActive(false);
        Destroy(&part);
    }
}

void PipoBaseSkeleton::ResetAppearance() {
    // Before setup the material set is empty, and clearing its textures below would dereference
    // nothing.
    if (!_initialized) return;
    for (const auto* pivot : {&Hair, &Eye, &Eyebrow, &Mouth, &HandL, &HandR, &Face, &Breast, &Waist}) {
        DetachPart(pivot->Get());
    }
    // Skin and hair colours stay as they were; the two cloth textures are what is cleared.
    _materialSet.ApplyTopTexture(nullptr);
    _materialSet.ApplyBottomTexture(nullptr);
}

void PipoBaseSkeleton::Clear() {
    if (!_initialized) return;
    ResetAppearance();
    // Listeners run after the parts are detached but before the collection is emptied. The
    // skeleton remains set up and can be dressed again.
    OnClear();
    _materialCollection.Clear();
}

void PipoBaseSkeleton::SetAnimatorOverrideController(std::shared_ptr<AnimatorController> controller) {
    Animator->SetController(std::move(controller));
}

void PipoBaseSkeleton::ApplyLighting(const CustomLighting& lighting) {
    // Does not set the skeleton up by itself: light that comes too early is logged and dropped, so
    // it has to be applied again after Initialize.
    if (!_initialized) {
        return skeletonLogger.Error(this, Name() + " 아직 초기화되지 않은 스켈레톤에 라이팅을 적용하려했습니다.");
    }
    lighting.Apply(*_materialSet.TextureMaterial());
    lighting.Apply(*_materialSet.PaletteMaterial());
    // A lent material set is not lit here; its owner has to see to that.
    for (Material* material : _materialCollection.ExposeInstanceMaterials()) lighting.Apply(*material);
}

// Lists what is assigned from outside. The material set, the flag and the lent set are left out
// because they arise at run time.
void PipoBaseSkeleton::Describe(ComponentRecord<PipoBaseSkeleton>& record) {
    using Self = PipoBaseSkeleton;
    record.Field("Hair", &Self::Hair);
    record.Field("Eye", &Self::Eye);
    record.Field("Eyebrow", &Self::Eyebrow);
    record.Field("Mouth", &Self::Mouth);
    record.Field("Face", &Self::Face);
    record.Field("Breast", &Self::Breast);
    record.Field("Waist", &Self::Waist);
    record.Field("HandL", &Self::HandL);
    record.Field("HandR", &Self::HandR);
    record.Field("VfxEye", &Self::VfxEye);
    record.Field("VfxEyebrow", &Self::VfxEyebrow);
    record.Field("VfxFaces", &Self::VfxFaces);
    record.Field("VfxMouth", &Self::VfxMouth);
    record.Field("VfxRoots", &Self::VfxRoots);
    record.Field("VfxBreast", &Self::VfxBreast);
    record.Field("VfxWaist", &Self::VfxWaist);
    record.Field("VfxHandL", &Self::VfxHandL);
    record.Field("VfxHandR", &Self::VfxHandR);
    record.Field("VfxExtern", &Self::VfxExtern);
    record.Field("BodyRenderer", &Self::BodyRenderer);
    record.Field("TextureRenderers", &Self::TextureRenderers);
    record.Field("PaletteRenderers", &Self::PaletteRenderers);
    record.Field("OriginalPaletteMaterial", &Self::OriginalPaletteMaterial);
    record.Field("OriginalTextureMaterial", &Self::OriginalTextureMaterial);
    record.Field("Animator", &Self::Animator);
}

}
