/*
 * Finds the design that belongs to a creator's grade and puts its entries on the parts of the
 * interface. The entries with a colour or a picture go through Object::ApplyTo first, which
 * switches the part on or off and tells whether there is anything more to write. Both getters of
 * the catalog share Find, and with it the fallback to the Sprout entry. The Describe methods list
 * the fields for the record system.
 */
#include "Game/Previews/Blueprints/CreatorLicenseDesigns.h"

#include <algorithm>

#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {

const RegisterSettings<CreatorLicenseDesignSetting> registeredCreatorLicenseDesignSetting;
const RegisterSettings<CreatorLicenseSpecialDesignSetting> registeredCreatorLicenseSpecialDesignSetting;
const RegisterSettings<CreatorProfileDesignSetting> registeredCreatorProfileDesignSetting;
const RegisterSettings<CreatorLicenseDesignCatalog> registeredCreatorLicenseDesignCatalog;

}

// False means a missing part or one switched off. After true the target is not null, so the
// derived entries use it without a check of their own.
bool CreatorLicenseDesignSetting::Object::ApplyTo(const Handle<Component>& target) const {
    if (!target) return false;
    // The object that owns the component is switched, not the component alone. If two entries
    // point at parts of one object, the last one applied decides.
    target->Owner().SetActive(IsOn);
    return IsOn;
}

void CreatorLicenseDesignSetting::SingleColorObject::ApplyTo(const Handle<Graphic>& target) const {
    // A part that is switched off keeps its old colour. The new one is written when a later design
    // turns the part on.
    if (Object::ApplyTo(target)) target->Color = Color;
}

void CreatorLicenseDesignSetting::GradationColorObject::ApplyTo(const Handle<GradientEffect>& target) const {
    if (!Object::ApplyTo(target)) return;
    target->FirstColor = Color1;
    target->SecondColor = Color2;
}

void CreatorLicenseDesignSetting::ImageObject::ApplyTo(const Handle<UIImage>& target) const {
    if (!Object::ApplyTo(target)) return;
    target->Sprite = Image;
    // Object::ApplyTo has just switched the part on, so this has to come after it. With IsOn true
    // and no Image the part ends up hidden.
    target->Owner().SetActive(static_cast<bool>(Image));
}

const CreatorLicenseDesignCatalog::Data& CreatorLicenseDesignCatalog::Find(CreatorGrade grade) const {
    // The grade itself is tried first, then Sprout. If the list has only Sprout and one other
    // grade, a third grade finds nothing in the first round and gets the Sprout entry in the
    // second.
    for (const CreatorGrade wanted : {grade, CreatorGrade::Sprout}) {
        // The first match wins, so a second entry for the same grade is not reached.
        const auto found = std::ranges::find(_creatorLicenseDesignSettings, wanted, &Data::Grade);
        if (found != _creatorLicenseDesignSettings.end()) return *found;
    }
    // Reached when the list has neither the grade nor Sprout, as with an empty list. A Sprout
    // entry is therefore what keeps the getters from throwing.
    throw KeyNotFoundException("There is no design for the first grade of creators.");
}

const CreatorProfileDesignSetting& CreatorLicenseDesignCatalog::GetProfileDesignSetting(CreatorGrade grade) const {
    // Find falls back when the entry is missing, not when a handle inside it is empty. An entry in
    // the list must have both of its designs set.
    return *Find(grade).ProfileDesignSetting;
}
const CreatorLicenseDesignSetting& CreatorLicenseDesignCatalog::GetLicenseDesignSetting(CreatorGrade grade) const {
    return *Find(grade).LicenseDesignSetting;
}

void CreatorLicenseDesignSetting::Object::Describe(Record<Object>& record) { record.Fields<&Object::IsOn>(); }
void CreatorLicenseDesignSetting::SingleColorObject::Describe(Record<SingleColorObject>& record) {
    // IsOn is described by the base, so only the entry's own fields are listed here.
    record.Extends<Object>();
    record.Fields<&SingleColorObject::Color>();
}
void CreatorLicenseDesignSetting::GradationColorObject::Describe(Record<GradationColorObject>& record) {
    using Self = GradationColorObject;
    record.Extends<Object>();
    record.Fields<&Self::Color1, &Self::Color2>();
}
void CreatorLicenseDesignSetting::ImageObject::Describe(Record<ImageObject>& record) {
    record.Extends<Object>();
    record.Fields<&ImageObject::Image>();
}

void CreatorLicenseDesignSetting::Describe(Record<CreatorLicenseDesignSetting>& record) {
    using Self = CreatorLicenseDesignSetting;
    record.Fields<&Self::BG1, &Self::BG2, &Self::BG3, &Self::Light, &Self::Light2, &Self::Pattern,
                  &Self::FirstGradeName, &Self::SecondGradeName, &Self::CreatorText, &Self::SellAndLikeBG>();
}

void CreatorLicenseSpecialDesignSetting::Describe(Record<CreatorLicenseSpecialDesignSetting>& record) {
    using Self = CreatorLicenseSpecialDesignSetting;
    record.Extends<CreatorLicenseDesignSetting>();
    record.Fields<&Self::Name, &Self::NameBG, &Self::SerialTag, &Self::SerialTagBG, &Self::SellAndLikeText,
                  &Self::SpecialPattern>();
}

void CreatorProfileDesignSetting::Describe(Record<CreatorProfileDesignSetting>& record) {
    using Self = CreatorProfileDesignSetting;
    record.Fields<&Self::Tile, &Self::Deco>();
}

void CreatorLicenseDesignCatalog::Data::Describe(Record<Data>& record) {
    using Self = Data;
    record.Fields<&Self::Grade, &Self::ProfileDesignSetting, &Self::LicenseDesignSetting>();
}

void CreatorLicenseDesignCatalog::Describe(Record<CreatorLicenseDesignCatalog>& record) {
    using Self = CreatorLicenseDesignCatalog;
    record.Fields<&Self::_creatorLicenseDesignSettings, &Self::_defaultCreatorProfileDesignSetting,
                  &Self::_defaultCreatorLicenseDesignSetting>();
}

}
