/*
 * Renders the city's camera into a temporary frame and adds sky, fog, cloud shadows, street lights
 * and bloom around it. Before the scene is drawn, OnPreRender takes the frame, paints the sky and
 * records what the camera runs ahead of the opaque objects. OnPostRender then applies the bloom,
 * copies the frame to the screen and gives it back. Shaders get most of their input through global
 * values and keywords, so these have to be reset for other cameras and scenes.
 */
#include "Samples/CityEffects.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Light.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Texture.h"
#include "Samples/CityColors.h"

namespace Nimb::Samples {

// The values follow the members by position, so a new member of DayLight has to be added at the
// same place in all three lights.
const DayLight DayLight::Day{
    {1, 0.96f, 0.86f},
    {46, 40, 0},
    0.73f,
    {{0.36f, 0.42f, 0.5f, 1}, {0.3f, 0.34f, 0.38f, 1}, {0.26f, 0.3f, 0.36f, 1}, {0.2f, 0.2f, 0.2f, 1}},
    {0.26f, 0.55f, 0.88f},
    {0.83f, 0.93f, 0.98f},
    {0.83f, 0.93f, 0.98f},
    0,
    1};
// Emission above 0 makes IsNight true, so dusk also gets street lights and bloom instead of cloud
// shadows, only at a quarter of the strength.
const DayLight DayLight::Dusk{
    {1, 0.68f, 0.42f},
    {16, 62, 0},
    0.5f,
    {{0.3f, 0.24f, 0.34f, 1}, {0.32f, 0.22f, 0.26f, 1}, {0.24f, 0.2f, 0.3f, 1}, {0.14f, 0.12f, 0.16f, 1}},
    {0.36f, 0.38f, 0.66f},
    {0.99f, 0.72f, 0.5f},
    {0.99f, 0.72f, 0.5f},
    0.25f,
    1};
const DayLight DayLight::Night{
    {0.38f, 0.46f, 0.75f},
    {50, 20, 0},
    0,
    {{0.035f, 0.05f, 0.11f, 1}, {0.03f, 0.04f, 0.09f, 1}, {0.025f, 0.03f, 0.08f, 1}, {0.03f, 0.03f, 0.06f, 1}},
    {0.03f, 0.05f, 0.14f},
    {0.13f, 0.18f, 0.33f},
    {0.13f, 0.18f, 0.33f},
    1,
    0.85f};

void DayLight::Apply() const {
    // There has to be a sun in the scene before the first frame, as the pointer is used unchecked.
    Engine::Light& sun = *Engine::Light::Sun();
    sun.Color = Sun;
    sun.GetTransform().SetEulerAngles(SunAngles);
    // At night the strength is 0, and the shadows are switched off altogether.
    sun.Shadows = ShadowStrength > 0 ? LightShadows::Hard : LightShadows::None;
    sun.ShadowStrength = ShadowStrength;
    Matrix4x4 ambient;
    // Each direction becomes a column, so a shader can weight all four with a single product of
    // matrix and vector.
    for (int column = 0; column < 4; ++column) {
        const Vector4 color = Ambient[column];
        ambient(0, column) = color.x;
        ambient(1, column) = color.y;
        ambient(2, column) = color.z;
        ambient(3, column) = color.w;
    }
    ShaderValues& globals = Shader::Globals();
    globals.SetMatrix("_GlobalAmbient", ambient);
    globals.SetFloat("_GlobalEmission", Emission);
    // The shader value runs the other way: a saturation of 0.85 becomes a grayscale of 0.15.
    globals.SetFloat("_GlobalGrayscale", 1 - Saturation);
}

void CityEffects::OnEnable() {
    Camera& camera = *GetComponent<Camera>();
    camera.AddCommandList(CameraEvent::BeforeOpaque, _before);
    camera.AddCommandList(CameraEvent::AfterEverything, _after);
    // The sky is already in the frame when the camera starts, and clearing the colour would wipe
    // it out.
    camera.ClearFlags = CameraClearFlags::Depth;
    _streetLight.SetTexture("_MainTex", &_glow);
    // Recorded once and kept, unlike _before. The black texture means no street light for whatever
    // is drawn after this camera.
    _after.SetGlobalTexture("_StreetLightTex", Texture2D::Black());
    // Covers both temporaries, as this list serves day and night alike.
    _after.ReleaseTemporary("_StreetLightRenderTexture");
    _after.ReleaseTemporary("_cloudShadowRT");
    _cloud.SetTexture("_MainTex", &_cloudShape);
}

void CityEffects::OnDisable() {
    Camera& camera = *GetComponent<Camera>();
    camera.RemoveCommandList(CameraEvent::BeforeOpaque, _before);
    camera.RemoveCommandList(CameraEvent::AfterEverything, _after);
    // Other scenes have their own light.
    Shader::Globals().Clear();
}

void CityEffects::OnPreRender() {
    Camera& camera = *GetComponent<Camera>();
    // Half floats keep values above 1, which the bloom can use at night.
    const auto format = IsNight() ? RenderTextureFormat::ArgbHalf : RenderTextureFormat::Argb32;
    // Has to come before DrawSky, which paints into it. It is held until OnPostRender releases it.
    _frame = RenderTexture::GetTemporary({camera.PixelWidth(), camera.PixelHeight(), 24, format});
    DrawSky(camera);
    PassFog(camera);
    // The camera keeps this list, so without clearing it the commands of earlier frames would pile
    // up.
    _before.Clear();
    IsNight() ? RecordStreetLights(camera) : RecordClouds(camera);
    Shader::GlobalKeywords().Enable("NIMB_TEXTURE_FOG");
    Shader::GlobalKeywords().Enable(IsNight() ? "NIMB_STREET_LIGHT" : "NIMB_CLOUD_SHADOW");
    camera.TargetTexture = _frame;
}

void CityEffects::DrawSky(const Camera& camera) {
    const RenderTextureDescription size{camera.PixelWidth() / 8, camera.PixelHeight() / 8};
    // Rebuilt only when the camera changes its size; 1920 by 1080 gives 240 by 135. It is not a
    // temporary, because shaders still read it after this method has returned.
    if (!_fog || _fog->Description() != size) _fog = MakeOwned<RenderTexture>(size);
    // Undoes view and projection, so that the shader can get from a point on the screen to a
    // direction in the world.
    _sky.SetMatrix("_ClipToWorld", (camera.ProjectionMatrix() * camera.WorldToCameraMatrix()).Inverse());
    _sky.SetColor("_TopColor", TimeOfDay->SkyTop);
    _sky.SetColor("_HorizonColor", TimeOfDay->SkyHorizon);
    _sky.SetColor("_GroundColor", TimeOfDay->SkyGround);
    _skyToFog.SetColor("_Color", TimeOfDay->SkyHorizon.WithAlpha(0.5f));
    RenderTexture* sky = RenderTexture::GetTemporary(size);
    Graphics::SetActiveTarget(sky);
    Graphics::DrawProceduralNow(6, _sky);
    Graphics::Blit(sky, _fog.get(), &_skyToFog);
    Graphics::Blit(sky, _frame);
    RenderTexture::ReleaseTemporary(sky);
    Shader::Globals().SetTexture("_FogTex", _fog.get());
}

// From half of the way to the far plane, where the fog begins, to all of it.
void CityEffects::PassFog(const Camera& camera) const {
    const Matrix4x4 projection = camera.ProjectionMatrix();
    const auto depthAt = [&](float part) {
        const float distance = Lerp(camera.NearClipPlane, camera.FarClipPlane, part);
        // The camera looks along negative z, hence the sign. Depth is not linear in distance, so
        // both ends go through the projection.
        return projection.MultiplyPoint({0, 0, -distance}).z;
    };
    const float begin = depthAt(0.5f);
    const float end = depthAt(1);
    // Depth times the third value plus the fourth is (end - depth) / (end - begin): 1 where the
    // fog begins and 0 at the far plane.
    Shader::Globals().SetVector("_FogParams", {0, 0, -1 / (end - begin), end / (end - begin)});
}

void CityEffects::RecordClouds(const Camera& camera) {
    _before.GetTemporary("_cloudShadowRT", {camera.PixelWidth() / 4, camera.PixelHeight() / 4});
    _before.SetTarget("_cloudShadowRT");
    _before.ClearTarget(ClearColor);
    for (int i = 0; i < 40; ++i) {
        // From -1500 to 1499, and the same in each frame because Chaos depends only on its
        // arguments, so the clouds stand still.
        const auto spread = [i](int salt) { return static_cast<float>(Chaos(i, salt, 11) % 3000) - 1500; };
        // Sizes run from 170 to about 350.
        const float size = 260 + spread(3) * 0.06f;
        const Quaternion flat = Quaternion::Euler(0, spread(4), 0) * Quaternion::Euler(90, 0, 0);
        _before.DrawMesh(Mesh::Quad(), _cloud, Matrix4x4::TRS({spread(1), 0, spread(2)}, flat, {size, size, 1}));
    }
    // Without going back to the camera's target, the scene would be drawn into the shadow texture.
    _before.SetTarget(CommandTarget::Camera());
    _before.SetGlobalTexture("_CloudShadowTex", CommandTarget("_cloudShadowRT"));
    _before.SetGlobalFloat("_CloudShadowStrength", 0.3f);
}

void CityEffects::RecordStreetLights(const Camera& camera) {
    // Comes to an alpha of 0.5 at night and 0.125 at dusk.
    _streetLight.SetColor("_Color", Color{1, 0.58f, 0.24f}.WithAlpha(TimeOfDay->Emission * 0.5f));
    _before.GetTemporary("_StreetLightRenderTexture",
                         {camera.PixelWidth() / 4, camera.PixelHeight() / 4, 0, RenderTextureFormat::ArgbHalf});
    _before.SetTarget("_StreetLightRenderTexture");
    _before.ClearTarget(ClearColor);
    _before.DrawMeshInstanced(Mesh::Quad(), _streetLight, StreetLights);
    _before.SetTarget(CommandTarget::Camera());
    _before.SetGlobalTexture("_StreetLightTex", CommandTarget("_StreetLightRenderTexture"));
}

void CityEffects::OnPostRender() {
    // Has to be undone before the last copy, which goes to the screen.
    GetComponent<Camera>()->TargetTexture = nullptr;
    Shader::GlobalKeywords().Disable("NIMB_TEXTURE_FOG");
    // Both are switched off whatever the time of day, so a change of it between frames leaves no
    // keyword behind.
    Shader::GlobalKeywords().Disable("NIMB_STREET_LIGHT");
    Shader::GlobalKeywords().Disable("NIMB_CLOUD_SHADOW");
    if (IsNight()) Bloom();
    Graphics::Blit(_frame, nullptr);
    // After Bloom this is the combined picture, as the first frame was released there.
    RenderTexture::ReleaseTemporary(_frame);
}

void CityEffects::Bloom() {
    const auto scaled = [this](int divisor) {
        return RenderTexture::GetTemporary(
            {_frame->Width() / divisor, _frame->Height() / divisor, 0, _frame->Description().Format});
    };
    RenderTexture* bright = scaled(4);
    RenderTexture* spread = scaled(8);
    RenderTexture* combined = scaled(1);
    Graphics::Blit(_frame, bright, &_bloom, 0);
    // Goes down to an eighth and back up to a quarter with the same pass, which widens the glow at
    // little cost.
    Graphics::Blit(bright, spread, &_bloom, 1);
    Graphics::Blit(spread, bright, &_bloom, 1);
    _bloom.SetFloat("_BloomAmount", TimeOfDay->Emission);
    _bloom.SetTexture("_BloomTex", bright);
    // Needs a third texture, since the frame is read here and cannot be written at the same time.
    Graphics::Blit(_frame, combined, &_bloom, 2);
    for (RenderTexture* used : {bright, spread, _frame}) RenderTexture::ReleaseTemporary(used);
    // Hands the new picture over to OnPostRender, which copies and releases it.
    _frame = combined;
}

}
