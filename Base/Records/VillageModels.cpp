/*
 * Defines how the village models are compared and under which names their fields are recorded.
 * Equals compares all members as tuples, whereas the operators choose a comparison for each
 * member. Rotations held as quaternions pass through EulerForm, and each set is recorded as a
 * single named list.
 */
#include "Base/Records/VillageModels.h"

#include <tuple>

#include "Base/Numbers/NearlyEqual.h"
#include "Base/Numbers/Vectors.h"
#include "Engine/Records/Record.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Base {

namespace {

// Lets a quaternion be recorded as a vector of angles. Several angles describe the same rotation,
// 370 degrees about an axis being the same as 10, so the angles written can differ from those once
// read.
struct EulerForm {
    static void Read(JsonReader& reader, Quaternion& value) {
        Vector3 degrees;
        JsonForm<Vector3>::Read(reader, degrees);
        value = Quaternion::Euler(degrees);
    }
    static void Write(JsonWriter& writer, const Quaternion& value) {
        JsonForm<Vector3>::Write(writer, value.EulerAngles());
    }
};

// The tuple holds references, so it must not outlive the model. A member added to the model has to
// be added here too, or Equals ignores it.
auto Members(const VillageColliderModel& model) {
    return std::tie(model.Position, model.EulerRotation, model.Scale, model.ColliderCenter, model.ColliderSize);
}

auto Members(const VillageInteractionObjectModel& model) {
    return std::tie(model.Key, model.Position, model.Rotation, model.Scale, model.Name);
}

auto Members(const NPCVillageDecoTemplateModel& model) {
    return std::tie(model.CataloguedKey, model.Position, model.Rotation, model.Scale);
}

}

bool VillageColliderModel::Equals(const VillageColliderModel& other) const { return Members(*this) == Members(other); }

// Because of the tolerance, a can equal b and b can equal c while a and c differ, so this does not
// suit grouping or hashing.
bool operator==(const VillageColliderModel& a, const VillageColliderModel& b) {
    return AreNearlyEqual(a.Position, b.Position) && AreNearlyEqual(a.EulerRotation, b.EulerRotation) &&
           AreNearlyEqual(a.Scale, b.Scale) && AreNearlyEqual(a.ColliderCenter, b.ColliderCenter) &&
           AreNearlyEqual(a.ColliderSize, b.ColliderSize);
}

void VillageColliderModel::Describe(Record<VillageColliderModel>& record) {
    using Self = VillageColliderModel;
    record.Fields<&Self::Position, &Self::EulerRotation, &Self::Scale>();
    // The recorded names of these two lack the prefix of the members, so they are given by hand.
    record.Field("Center", &Self::ColliderCenter);
    record.Field("Size", &Self::ColliderSize);
}

bool VillageInteractionObjectModel::Equals(const VillageInteractionObjectModel& other) const {
    return Members(*this) == Members(other);
}

// Key and Name must match exactly; the tolerance covers only position, scale and rotation.
bool operator==(const VillageInteractionObjectModel& a, const VillageInteractionObjectModel& b) {
    return a.Key == b.Key && AreNearlyEqual(a.Position, b.Position) && AreNearlyEqual(a.Scale, b.Scale) &&
           Approximately(a.Rotation, b.Rotation) && a.Name == b.Name;
}

void VillageInteractionObjectModel::Describe(Record<VillageInteractionObjectModel>& record) {
    using Self = VillageInteractionObjectModel;
    record.Fields<&Self::Key, &Self::Position>();
    record.Field("EulerRotation", &Self::Rotation).As<EulerForm>();
    record.Fields<&Self::Scale, &Self::Name>();
}

bool NPCVillageDecoTemplateModel::Equals(const NPCVillageDecoTemplateModel& other) const {
    return Members(*this) == Members(other);
}

// Compares the angles because quaternions with different components can describe one rotation, as
// q and -q do.
bool operator==(const NPCVillageDecoTemplateModel& a, const NPCVillageDecoTemplateModel& b) {
    return a.CataloguedKey == b.CataloguedKey && a.Position == b.Position &&
           a.Rotation.EulerAngles() == b.Rotation.EulerAngles() && a.Scale == b.Scale;
}

void NPCVillageDecoTemplateModel::Describe(Record<NPCVillageDecoTemplateModel>& record) {
    using Self = NPCVillageDecoTemplateModel;
    record.Fields<&Self::CataloguedKey, &Self::Position>();
    record.Field("EulerRotation", &Self::Rotation).As<EulerForm>();
    record.Fields<&Self::Scale>();
}

void NPCVillageWaypointModel::Describe(Record<NPCVillageWaypointModel>& record) {
    using Self = NPCVillageWaypointModel;
    record.Fields<&Self::Name, &Self::Position>();
}

void VillageColliderModelSet::Describe(Record<VillageColliderModelSet>& record) {
    // The list is protected in the base class, so the pointer to it has to be formed through the
    // derived set; naming the base here would not compile.
    record.Field("BoxColliders", &VillageColliderModelSet::_models);
}

void VillageInteractionObjectModelSet::Describe(Record<VillageInteractionObjectModelSet>& record) {
    record.Field("VillageInteractionObjects", &VillageInteractionObjectModelSet::_models);
}

void NPCVillageDecoTemplateModelSet::Describe(Record<NPCVillageDecoTemplateModelSet>& record) {
    record.Field("DecorTemplates", &NPCVillageDecoTemplateModelSet::_models);
}

void NPCVillageWaypointModelSet::Describe(Record<NPCVillageWaypointModelSet>& record) {
    record.Field("Waypoints", &NPCVillageWaypointModelSet::_models);
}

}
