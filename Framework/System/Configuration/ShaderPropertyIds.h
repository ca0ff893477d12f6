/*
 * Gives one shared constant to each shader property and shader switch that code refers to by name.
 * The strings have to match what the shaders declare, so changing one means changing the shaders
 * too. Several identifiers differ from their strings, so search for both when looking for uses.
 */
#pragma once

#include "Engine/Core/InternedText.h"

// The names that code and shaders share.
namespace Nimb::Framework::ShaderPropertyIds {

// Properties are interned once here and shared by all who include the header, since inline
// variables are one object in the whole program.
inline const Engine::InternedText Color("_Color");
inline const Engine::InternedText GrabTexture("_GrabTexture");
inline const Engine::InternedText GlobalPhase("_GlobalPhase");
inline const Engine::InternedText GlobalEmission("_GlobalEmission");
// The shader says night where the code says local, and the same goes for the grayscale below.
inline const Engine::InternedText LocalEmission("_NightEmission");
inline const Engine::InternedText GlobalGrayscale("_GlobalGrayscale");
inline const Engine::InternedText LocalGrayscale("_NightGrayscale");
inline const Engine::InternedText GlobalAmbient("_GlobalAmbient");
// The shader's name has no word for local, while its global counterpart above spells out global.
inline const Engine::InternedText LocalAmbient("_Ambient");
inline const Engine::InternedText StencilComp("_StencilComp");
inline const Engine::InternedText Stencil("_Stencil");
inline const Engine::InternedText Uv("_Uv");
inline const Engine::InternedText Offset("_Offset");
inline const Engine::InternedText Alpha("_Alpha");
inline const Engine::InternedText Transparency("_Transparency");
inline const Engine::InternedText Tint("_Tint");
// The strings of the light's direction and colour carry a prefix that the identifiers lack, and
// this one also has a different wording.
inline const Engine::InternedText LightDir("_NimbWorldSpaceLight");
inline const Engine::InternedText LightColor("_NimbLightColor");
inline const Engine::InternedText StreetLightTex("_StreetLightTex");
inline const Engine::InternedText CloudShadowTex("_CloudShadowTex");
inline const Engine::InternedText CloudShadowStrength("_CloudShadowStrength");
inline const Engine::InternedText SkinColor("_SkinColor");
inline const Engine::InternedText SkinShadow("_SkinShadow");
inline const Engine::InternedText LipColor("_LipColor");
inline const Engine::InternedText LipShadow("_LipShadow");
inline const Engine::InternedText HairColor("_HairColor");
inline const Engine::InternedText HairShadow("_HairShadow");
inline const Engine::InternedText Upper("_Upper");
inline const Engine::InternedText Lower("_Lower");
inline const Engine::InternedText OverlayColor("_OverlayColor");
inline const Engine::InternedText HairDiffuseArray("_HairDiffuseArray");
inline const Engine::InternedText HairAmbientArray("_HairAmbientArray");
inline const Engine::InternedText SkinDiffuseArray("_SkinDiffuseArray");
inline const Engine::InternedText SkinAmbientArray("_SkinAmbientArray");
// The shader shortens both camera matrices: Mat is the matrix and Inv its inverse.
inline const Engine::InternedText CameraTargetMatrix("_CameraMat");
inline const Engine::InternedText CameraTargetInverseMatrix("_CameraInv");
// Differs entirely from its string: whoever sets the radius writes to the shader's reference
// height.
inline const Engine::InternedText SphericalRadius("_ReferenceHeight");
inline const Engine::InternedText SphereCenter("_SphereCenter");
inline const Engine::InternedText BackgroundScaleOffset("_BackgroundScaleOffset");

// Switches between the variants of shaders.
inline constexpr const char* UseMaterialSHA = "USE_MATERIAL_SHA";
// This switch and the next two carry the prefix NIMB_, the other switches do not. All of them are
// plain text and not interned like the properties.
inline constexpr const char* UseStreetLight = "NIMB_STREET_LIGHT";
inline constexpr const char* UseCloudShadow = "NIMB_CLOUD_SHADOW";
inline constexpr const char* UseTextureFog = "NIMB_TEXTURE_FOG";
inline constexpr const char* Spherical = "SPHERICAL";
inline constexpr const char* EnableGrayscale = "ENABLE_GRAYSCALE";

}
