/*
 * Looks up box templates and textures, by block grade or by a machine's art key. Grades go through
 * Choose, which throws for a grade without a box, while art keys go through Find, which answers
 * null for an unknown key. Callers therefore have to deal with a missing machine set, but not with
 * a missing grade. The Describe methods name the fields of each type for the engine.
 */
#include "Features/Gacha/Blocks/Boxes/SpecialBlockGachaBoxCatalog.h"

#include <algorithm>

#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<SpecialBlockGachaBox> registeredSpecialBlockGachaBox;
const RegisterComponent<SpecialBlockGachaFullBox> registeredSpecialBlockGachaFullBox;
// The catalog is an asset and not a component, hence the other kind of registration.
const RegisterSettings<SpecialBlockGachaBoxCatalog> registeredSpecialBlockGachaBoxCatalog;

// The grades of one and the same thing, from the best on.
template <class T>
const T& Choose(BlockGrade grade, const char* argument, const T& s, const T& a, const T& b, const T& c) {
    switch (grade) {
        case BlockGrade::S: return s;
        case BlockGrade::A: return a;
        case BlockGrade::B: return b;
        case BlockGrade::C: return c;
        // Normal has no box of its own, so it leaves the switch and ends at the throw, as does a
        // number outside the enum.
        case BlockGrade::Normal: break;
    }
    // Must not return, since there is no reference to give back from here.
    ThrowOutOfRange(argument, static_cast<int>(grade));
}

}

void SpecialBlockGachaBox::Describe(ComponentRecord<SpecialBlockGachaBox>& record) {
    record.Fields<&SpecialBlockGachaBox::BlockRoot>();
}

void SpecialBlockGachaFullBox::Describe(ComponentRecord<SpecialBlockGachaFullBox>& record) {
    using Self = SpecialBlockGachaFullBox;
    record.Fields<&Self::SingleBoxRoot, &Self::FiveBoxesRoots>();
}

// Grade B, for example, yields BGrade. FullBox belongs to no grade and is read straight from the
// set.
Texture2D* SpecialBlockGachaBoxCatalog::TextureSet::GetTexture(BlockGrade grade) const {
    return Choose(grade, "blockGrade", SGrade, AGrade, BGrade, CGrade).Get();
}

// The handle is dereferenced at once, so all four templates must be set in the asset.
const SceneObject& SpecialBlockGachaBoxCatalog::GetBoxTemplate(BlockGrade grade) const {
    return *Choose(grade, "grade", _sGradeBoxTemplate, _aGradeBoxTemplate, _bGradeBoxTemplate, _cGradeBoxTemplate);
}

const SpecialBlockGachaBoxCatalog::MachineTextureSetAndFullboxTemplate* SpecialBlockGachaBoxCatalog::Find(
    const SpecialBlockMachineArtAssetKey& key) const {
    // Goes through the sets in order, so the first one wins if two have the same key. The pointer
    // leads into _machineSets and is good only while that vector stays as it is.
    const auto set = std::ranges::find(_machineSets, key, &MachineTextureSetAndFullboxTemplate::ArtAssetKey);
    return set == _machineSets.end() ? nullptr : &*set;
}

const SceneObject* SpecialBlockGachaBoxCatalog::GetFullBoxTemplate(const SpecialBlockMachineArtAssetKey& key) const {
    const auto* set = Find(key);
    // Null has two causes: no set has the key, or the set has no full box template.
    return set ? set->FullBoxTemplate.Get() : nullptr;
}

const SpecialBlockGachaBoxCatalog::TextureSet* SpecialBlockGachaBoxCatalog::TryGetTextureSet(
    const SpecialBlockMachineArtAssetKey& key) const {
    const auto* set = Find(key);
    // Null only for an unknown key; the set that is found may still have empty texture handles.
    return set ? &set->TextureSet : nullptr;
}

void SpecialBlockGachaBoxCatalog::TextureSet::Describe(Record<TextureSet>& record) {
    using Self = TextureSet;
    record.Fields<&Self::FullBox, &Self::SGrade, &Self::AGrade, &Self::BGrade, &Self::CGrade>();
}

void SpecialBlockGachaBoxCatalog::MachineTextureSetAndFullboxTemplate::Describe(
    Record<MachineTextureSetAndFullboxTemplate>& record) {
    using Self = MachineTextureSetAndFullboxTemplate;
    record.Fields<&Self::ArtAssetKey, &Self::TextureSet, &Self::FullBoxTemplate>();
}

void SpecialBlockGachaBoxCatalog::Describe(Record<SpecialBlockGachaBoxCatalog>& record) {
    using Self = SpecialBlockGachaBoxCatalog;
    record.Fields<&Self::_sGradeBoxTemplate, &Self::_aGradeBoxTemplate, &Self::_bGradeBoxTemplate,
                  &Self::_cGradeBoxTemplate, &Self::_machineSets>();
}

}
