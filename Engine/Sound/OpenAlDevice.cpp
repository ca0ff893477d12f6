/*
 * Plays sounds through OpenAL and reads their files with libsndfile. Open sets up the device and
 * its context; MakeVoice then reads a file into samples, puts them into a Buffer that later voices
 * of the same file share, and gives each Voice a source of its own. Sources and buffers belong to
 * the context, so voices have to go before the device does. A file that can't be read gives no
 * voice, and a machine without sound no device.
 */
#include <AL/al.h>
#include <AL/alc.h>
#include <fmt/format.h>
#include <sndfile.h>

#include <cstdlib>
#include <map>
#include <vector>

#include "Engine/Core/Log.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Sound/SoundDevice.h"

namespace Nimb::Engine {

namespace {

struct Samples {
    std::vector<short> values;
    int channels = 0;
    int rate = 0;
};

Samples ReadSamples(const std::string& file) {
    // Banks are downloaded, and what they name must not lead elsewhere.
    if (file.starts_with('/') || file.find("..") != std::string::npos) throw IoException("No sound file: " + file);
    SF_INFO info{};
    // Closes the file on each way out, the throws below included; a null handle is not closed.
    const std::unique_ptr<SNDFILE, decltype(&sf_close)> sound(
        sf_open(FindResource("Sounds/" + file).c_str(), SFM_READ, &info), &sf_close);
    if (!sound) throw IoException(fmt::format("Not a sound file: {}", file));
    if (info.channels < 1 || info.channels > 2)
        throw NotSupportedException(fmt::format("More than two channels: {}", file));
    Samples samples{{}, info.channels, info.samplerate};
    samples.values.resize(static_cast<std::size_t>(info.frames * info.channels));
    const sf_count_t read = sf_readf_short(sound.get(), samples.values.data(), info.frames);
    // Keeps only what was really read, which may be less than the header says. Frames count once
    // for all channels: 1000 stereo frames are 2000 values.
    samples.values.resize(static_cast<std::size_t>(read * info.channels));
    return samples;
}

// Only sounds of one channel have a place in the world.
void Mix(Samples& samples) {
    if (samples.channels == 1) return;
    for (std::size_t i = 0; i < samples.values.size() / 2; ++i) {
        // Works in place, as the write at i never passes the reads at i * 2. The sum is an int, so
        // 30000 and 20000 give 25000 without overflow.
        samples.values[i] = static_cast<short>((samples.values[i * 2] + samples.values[i * 2 + 1]) / 2);
    }
    samples.values.resize(samples.values.size() / 2);
    samples.channels = 1;
}

class Buffer {
public:
    // The length is in seconds: 88200 values in two channels at a rate of 44100 last 1 second.
    // OpenAL copies the samples, so they may go afterwards.
    explicit Buffer(const Samples& samples)
        : length(static_cast<float>(samples.values.size()) / static_cast<float>(samples.channels * samples.rate)) {
        alGenBuffers(1, &name);
        alBufferData(name, samples.channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.values.data(),
                     static_cast<ALsizei>(samples.values.size() * sizeof(short)), samples.rate);
    }
    ~Buffer() { alDeleteBuffers(1, &name); }
    // A copy would delete the same OpenAL buffer a second time.
    Buffer(const Buffer&) = delete;
    Buffer& operator=(const Buffer&) = delete;

    ALuint name = 0;
    float length;
};

class Voice final : public SoundVoice {
public:
    Voice(const SoundEvent& event, std::shared_ptr<Buffer> buffer) : _buffer(std::move(buffer)) {
        alGenSources(1, &_source);
        alSourcei(_source, AL_BUFFER, static_cast<ALint>(_buffer->name));
        alSourcei(_source, AL_LOOPING, event.IsOneShot ? AL_FALSE : AL_TRUE);
        // Sounds without a place are relative to the listener, and so move along with it.
        alSourcei(_source, AL_SOURCE_RELATIVE, event.Is3D ? AL_FALSE : AL_TRUE);
        alSourcef(_source, AL_REFERENCE_DISTANCE, event.MinimumDistance);
        alSourcef(_source, AL_MAX_DISTANCE, event.MaximumDistance);
    }
    // The source goes before the _buffer member does, since OpenAL refuses to delete a buffer that
    // a source still uses.
    ~Voice() override { alDeleteSources(1, &_source); }

    float Length() const override { return _buffer->length; }
    void PlayFrom(float seconds) override {
        // Stopped first, so that the offset waits for the play below even if the voice was already
        // sounding.
        alSourceStop(_source);
        alSourcef(_source, AL_SEC_OFFSET, seconds);
        alSourcePlay(_source);
    }
    void Stop() override { alSourceStop(_source); }
    void SetGain(float gain) override { alSourcef(_source, AL_GAIN, gain); }
    // The device counts Z towards the viewer.
    void SetPosition(Vector3 position) override {
        alSource3f(_source, AL_POSITION, position.x, position.y, -position.z);
    }

private:
    std::shared_ptr<Buffer> _buffer;
    ALuint _source = 0;
};

class OpenAlDevice final : public SoundDevice {
public:
    OpenAlDevice(ALCdevice* device, ALCcontext* context) : _device(device), _context(context) {
        alcMakeContextCurrent(_context);
        // Volume falls in a straight line between an event's two distances: with 5 and 25 it is
        // half at 15.
        alDistanceModel(AL_LINEAR_DISTANCE_CLAMPED);
    }
    ~OpenAlDevice() override {
        // Deleting buffers needs the current context, so they go before it is let go and
        // destroyed.
        _buffers.clear();
        alcMakeContextCurrent(nullptr);
        alcDestroyContext(_context);
        alcCloseDevice(_device);
    }

    std::unique_ptr<SoundVoice> MakeVoice(const SoundEvent& event, const std::string& file) override {
        // Is3D is part of the key because placed sounds are mixed to one channel. A failed read
        // leaves the entry empty, so the next call tries the file again.
        auto& buffer = _buffers[{file, event.Is3D}];
        if (!buffer) {
            try {
                Samples samples = ReadSamples(file);
                if (event.Is3D) Mix(samples);
                buffer = std::make_shared<Buffer>(samples);
            } catch (const Exception& error) {
                Log::Error(error.Message());
                return nullptr;
            }
        }
        return std::make_unique<Voice>(event, buffer);
    }

    void PlaceListener(Vector3 position, Vector3 forward, Vector3 up) override {
        alListener3f(AL_POSITION, position.x, position.y, -position.z);
        // OpenAL takes forward first and then up; Z is turned round as in SetPosition.
        const float directions[] = {forward.x, forward.y, -forward.z, up.x, up.y, -up.z};
        alListenerfv(AL_ORIENTATION, directions);
    }

private:
    ALCdevice* _device;
    ALCcontext* _context;
    std::map<std::pair<std::string, bool>, std::shared_ptr<Buffer>> _buffers;
};

}

std::unique_ptr<SoundDevice> SoundDevice::Open() {
    // Adds to the player's own settings, unless he names such a file himself.
    setenv("ALSOFT_CONF", FindResource("SoundSystem/OpenAL.conf").c_str(), 0);
    ALCdevice* device = alcOpenDevice(nullptr);
    ALCcontext* context = device ? alcCreateContext(device, nullptr) : nullptr;
    if (context) return std::make_unique<OpenAlDevice>(device, context);
    if (device) alcCloseDevice(device);
    Log::Warning("This machine has no sound.");
    return nullptr;
}

}
