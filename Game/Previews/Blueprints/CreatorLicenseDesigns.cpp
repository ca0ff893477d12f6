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

bool CreatorLicenseDesignSetting::Object::ApplyTo(const Handle<Component>& target) const {
    if (!target) return false;
    target->Owner().SetActive(IsOn);
    return IsOn;
}

void CreatorLicenseDesignSetting::SingleColorObject::ApplyTo(const Handle<Graphic>& target) const {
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
    target->Owner().SetActive(static_cast<bool>(Image));
}

const CreatorLicenseDesignCatalog::Data& CreatorLicenseDesignCatalog::Find(CreatorGrade grade) const {
    for (const CreatorGrade wanted : {grade, CreatorGrade::Sprout}) {
        const auto found = std::ranges::find(_creatorLicenseDesignSettings, wanted, &Data::Grade);
        if (found != _creatorLicenseDesignSettings.end()) return *found;
    }
    throw KeyNotFoundException("There is no design for the first grade of creators.");
}

const CreatorProfileDesignSetting& CreatorLicenseDesignCatalog::GetProfileDesignSetting(CreatorGrade grade) const {
    return *Find(grade).ProfileDesignSetting;
}
const CreatorLicenseDesignSetting& CreatorLicenseDesignCatalog::GetLicenseDesignSetting(CreatorGrade grade) const {
    return *Find(grade).LicenseDesignSetting;
}

void CreatorLicenseDesignSetting::Object::Describe(Record<Object>& record) { record.Field<&Object::IsOn>(); }
void CreatorLicenseDesignSetting::SingleColorObject::Describe(Record<SingleColorObject>& record) {
    record.Extends<Object>();
    record.Field<&SingleColorObject::Color>();
}
void CreatorLicenseDesignSetting::GradationColorObject::Describe(Record<GradationColorObject>& record) {
    record.Extends<Object>();
    record.Field<&GradationColorObject::Color1>();
    record.Field<&GradationColorObject::Color2>();
}
void CreatorLicenseDesignSetting::ImageObject::Describe(Record<ImageObject>& record) {
    record.Extends<Object>();
    record.Field<&ImageObject::Image>();
}

void CreatorLicenseDesignSetting::Describe(Record<CreatorLicenseDesignSetting>& record) {
    record.Field<&CreatorLicenseDesignSetting::BG1>();
    record.Field<&CreatorLicenseDesignSetting::BG2>();
    record.Field<&CreatorLicenseDesignSetting::BG3>();
    record.Field<&CreatorLicenseDesignSetting::Light>();
    record.Field<&CreatorLicenseDesignSetting::Light2>();
    record.Field<&CreatorLicenseDesignSetting::Pattern>();
    record.Field<&CreatorLicenseDesignSetting::FirstGradeName>();
    record.Field<&CreatorLicenseDesignSetting::SecondGradeName>();
    record.Field<&CreatorLicenseDesignSetting::CreatorText>();
    record.Field<&CreatorLicenseDesignSetting::SellAndLikeBG>();
}

void CreatorLicenseSpecialDesignSetting::Describe(Record<CreatorLicenseSpecialDesignSetting>& record) {
    record.Extends<CreatorLicenseDesignSetting>();
    record.Field<&CreatorLicenseSpecialDesignSetting::Name>();
    record.Field<&CreatorLicenseSpecialDesignSetting::NameBG>();
    record.Field<&CreatorLicenseSpecialDesignSetting::SerialTag>();
    record.Field<&CreatorLicenseSpecialDesignSetting::SerialTagBG>();
    record.Field<&CreatorLicenseSpecialDesignSetting::SellAndLikeText>();
    record.Field<&CreatorLicenseSpecialDesignSetting::SpecialPattern>();
}

void CreatorProfileDesignSetting::Describe(Record<CreatorProfileDesignSetting>& record) {
    record.Field<&CreatorProfileDesignSetting::Tile>();
    record.Field<&CreatorProfileDesignSetting::Deco>();
}

void CreatorLicenseDesignCatalog::Data::Describe(Record<Data>& record) {
    record.Field<&Data::Grade>();
    record.Field<&Data::ProfileDesignSetting>();
    record.Field<&Data::LicenseDesignSetting>();
}

void CreatorLicenseDesignCatalog::Describe(Record<CreatorLicenseDesignCatalog>& record) {
    record.Field<&CreatorLicenseDesignCatalog::_creatorLicenseDesignSettings>();
    record.Field<&CreatorLicenseDesignCatalog::_defaultCreatorProfileDesignSetting>();
    record.Field<&CreatorLicenseDesignCatalog::_defaultCreatorLicenseDesignSetting>();
}

}
