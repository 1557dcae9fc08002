/*
 * Plays sounds through OpenAL, decoding them with libsndfile and asking SDL whether there is a
 * card. The index fills clips, play() adds a playback to voices, and update_audio() moves the
 * clocks and gains by the time passed, gives sources to voices without one and drops those that
 * have ended. A voice lives on without a source, so cards can come and go beneath it. Longer
 * decodings and the search for a card run in the background; the shared state is touched on the
 * caller's thread, without locks. start_audio() or start_audio_in_memory() comes first,
 * end_audio() last.
 */
#include "engine/audio.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <SDL.h>
#include <sndfile.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <fstream>
#include <future>
#include <map>
#include <memory>
#include <set>
#include <sstream>
#include <utility>

#include "engine/log.h"
#include "engine/numbers.h"

namespace tavrelo {

namespace {

constexpr int sample_rate = 48000;
constexpr double longest_decoded = 25;  // s; a car's sweeps, in which the game jumps about, last up to 24
constexpr double decoded_at_once = 2;   // s; longer ones would make the game stumble
constexpr double keep_silent = 60;      // s that a decoded sound outlives its last playing
constexpr std::size_t most_voices = 100;
constexpr float loudest_gain = 16;  // OpenAL cuts gains above 1 unless told otherwise
// Sounds are made with room for their peaks, and the options begin at half or less: 9 dB more make the game as loud as
// other programs. What then comes together too loud is held down by OpenAL's limiter.
constexpr float overall_gain = 2.8f;

struct glide {
    double value = 1, goal = 1;
    double speed = 0;  // a second

    void set(double to, double ms) {
        to = std::max(to, 0.0);
        // A glide repeated with the same goal must not start anew: the speed would be reckoned
        // again from the distance left, and the value would slow down instead of arriving. From 1
        // to 0 in 500 ms the speed is 2 a second.
        if (ms > 0 && to == goal) return;
        goal = to;
        if (ms > 0) speed = std::abs(goal - value) * 1000 / ms;
        else value = goal;
    }
    void step(double seconds) { value = approach(value, goal, speed * seconds); }
};

// --- Sound files.

struct close_file {
    void operator()(SNDFILE* file) const { sf_close(file); }
};
using sound_file = std::unique_ptr<SNDFILE, close_file>;

struct samples {
    std::vector<short> data;
    SF_INFO info{};
    std::string fault;
};

// May run on another thread, so it touches no shared state and hands its fault back for
// buffer_of() to log. Of a damaged file it keeps what could be read.
samples decode(const std::string& path) {
    samples all;
    sound_file file{sf_open(path.c_str(), SFM_READ, &all.info)};
    if (!file) {
        all.fault = sf_strerror(nullptr);
        return all;
    }
    all.data.resize(std::size_t(all.info.frames * all.info.channels));
    sf_count_t read = sf_readf_short(file.get(), all.data.data(), all.info.frames);
    if (read < all.info.frames) all.fault = fmt::format("damaged after {} of {} samples", read, all.info.frames);
    all.data.resize(std::size_t(read * all.info.channels));
    return all;
}

void fill(ALuint buffer, const std::vector<short>& data, const SF_INFO& info) {
    alBufferData(buffer, info.channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, data.data(),
                 ALsizei(data.size() * sizeof(short)), info.samplerate);
}

// A long piece, read while it plays: a second of it lies ready in a ring of buffers.
class stream {
  public:
    stream(const std::string& path, bool loop) : loop_{loop}, file_{sf_open(path.c_str(), SFM_READ, &info_)} {
        if (!file_) log_error("{}: {}", path, sf_strerror(nullptr));
        alGenBuffers(ALsizei(buffers_.size()), buffers_.data());
        unused_.assign(buffers_.begin(), buffers_.end());
    }
    ~stream() { alDeleteBuffers(ALsizei(buffers_.size()), buffers_.data()); }  // its source must be gone
    stream(const stream&) = delete;

    void seek(double seconds) { sf_seek(file_.get(), sf_count_t(seconds * info_.samplerate), SEEK_SET); }

    // Also sets a source going again that ran dry while the game was busy.
    void feed(ALuint source) {
        // Takes back the played buffers, fills and queues them again, then starts the source if it
        // has stopped. At the end of a piece that does not loop nothing is fed, so the source
        // stays stopped and the voice can end.
        ALint played = 0, state = 0;
        alGetSourcei(source, AL_BUFFERS_PROCESSED, &played);
        for (ALuint buffer = 0; played > 0; --played) {
            alSourceUnqueueBuffers(source, 1, &buffer);
            unused_.push_back(buffer);
        }
        bool fed = false;
        for (; !unused_.empty() && read_piece(); unused_.pop_back(), fed = true) {
            fill(unused_.back(), piece_, info_);
            alSourceQueueBuffers(source, 1, &unused_.back());
        }
        alGetSourcei(source, AL_SOURCE_STATE, &state);
        if (fed && state != AL_PLAYING) alSourcePlay(source);
    }

  private:
    bool read_piece() {
        const sf_count_t wanted = info_.samplerate / 8;
        sf_count_t got = 0;
        piece_.resize(std::size_t(wanted * info_.channels));
        // Goes back to the start at most once in a piece, so a file that gives nothing cannot hold
        // the loop for ever. At 48000 Hz a piece is 6000 frames: with 2000 left before the end it
        // takes those, rewinds and takes 4000 more, and the loop closes without a gap.
        for (bool rewound = !loop_; file_ && got < wanted;) {
            sf_count_t more = sf_readf_short(file_.get(), piece_.data() + got * info_.channels, wanted - got);
            got += more;
            if (more > 0) continue;
            if (rewound) break;
            rewound = true;
            seek(0);
        }
        piece_.resize(std::size_t(got * info_.channels));
        return got > 0;
    }

    bool loop_;
    // Must stand before file_: members are set up in this order, and sf_open() writes here while
    // file_ is being made. Behind it, its own braces would wipe that out.
    SF_INFO info_{};
    sound_file file_;
    std::array<ALuint, 8> buffers_{};
    std::vector<ALuint> unused_;
    std::vector<short> piece_;
};

// --- What there is, and what plays.

struct clip {
    std::string path;
    double seconds = 0;
    glide gain;
    bool broken = false;            // said so once
    std::future<samples> decoding;  // ahead, in the background
    ALuint buffer = 0;              // 0: not decoded
    double idle = 0;                // s since it last sounded
};
using named_clip = std::pair<const std::string, clip>;

// Its place is reckoned here, with or without a sound card: the card only follows.
struct playback {
    voice number;
    named_clip* what;
    playing how;
    glide gain;
    double position = 0;  // s
    ALuint source = 0;    // 0: silent
    std::unique_ptr<stream> file;

    double loudness() const { return what->second.gain.value * gain.value; }
};

// A map, because each playback keeps a pointer to its entry and a map does not move its entries.
// voices is a vector, so a pointer into it holds only until a voice is added or removed.
std::map<std::string, clip, std::less<>> clips;
std::vector<playback> voices;  // oldest first
voice last_voice = -1;

ALCdevice* device = nullptr;
ALCcontext* context = nullptr;
LPALCRENDERSAMPLESSOFT render = nullptr;  // into memory instead of a sound card
std::vector<float> heard;
bool paused = false;

bool wants_card = false;            // neither silent nor rendered into memory
std::future<ALCdevice*> next_card;  // is looked for in the background
double next_look = 0;               // s until then, while there is none
bool found_none = false;            // and said so

named_clip* find_clip(std::string_view name) {
    auto found = clips.find(name);
    return found == clips.end() ? nullptr : &*found;
}

playback* find_voice(voice which) {
    // The search by halves works because numbers only grow and new voices go to the back, so
    // voices stays sorted. A voice that has ended is simply not found.
    auto found = std::ranges::lower_bound(voices, which, {}, &playback::number);
    return found == voices.end() || found->number != which ? nullptr : &*found;
}

bool is_decoded(const clip& what) {
    return what.buffer || what.broken ||
           (what.decoding.valid() && what.decoding.wait_for(std::chrono::seconds(0)) == std::future_status::ready);
}

void decode_ahead(clip& what) {
    if (!what.decoding.valid()) what.decoding = std::async(std::launch::async, decode, what.path);
}

ALuint buffer_of(clip& what) {
    if (what.buffer || what.broken) return what.buffer;
    // get() empties the future and would wait for a decoding still under way. A file that gives no
    // data is marked broken, so it is logged and tried once; a damaged one with some data is
    // logged and played as far as it goes.
    samples all = what.decoding.valid() ? what.decoding.get() : decode(what.path);
    if (!all.fault.empty()) log_error("{}: {}", what.path, all.fault);
    what.broken = all.data.empty();
    if (what.broken) return 0;
    alGenBuffers(1, &what.buffer);
    fill(what.buffer, all.data, all.info);
    return what.buffer;
}

// --- The sound card's side.

void set_loudness(playback& one) { alSourcef(one.source, AL_GAIN, float(one.loudness())); }

// A long sound may have to be decoded first: then it is heard a moment later.
void connect(playback& one) {
    clip& what = one.what->second;
    if (!context) return;
    // A sound of 1.5 s is decoded here and now, one of 10 s in the background, and one of 40 s is
    // streamed. While the decoding runs the source stays 0, and update_audio() comes back here
    // until it is ready.
    if (what.seconds > decoded_at_once && what.seconds <= longest_decoded && !is_decoded(what))
        return decode_ahead(what);
    alGenSources(1, &one.source);
    alSourcef(one.source, AL_MAX_GAIN, loudest_gain);
    alSourcef(one.source, AL_PITCH, float(one.how.pitch));
    set_loudness(one);
    if (what.seconds > longest_decoded) {
        one.file = std::make_unique<stream>(what.path, one.how.loop);
        one.file->seek(one.position);
        one.file->feed(one.source);
    } else {
        alSourcei(one.source, AL_BUFFER, ALint(buffer_of(what)));
        alSourcei(one.source, AL_LOOPING, one.how.loop);
        alSourcef(one.source, AL_SEC_OFFSET, float(one.position));
        alSourcePlay(one.source);
    }
}

void disconnect(playback& one) {
    // The source goes first: OpenAL does not delete buffers that a source still holds, and the
    // stream deletes its own when it is reset. The voice itself keeps its place and can be
    // connected again.
    if (one.source) alDeleteSources(1, &one.source);
    one.source = 0;
    one.file.reset();
}

bool still_sounds(const playback& one) {
    ALint state = AL_STOPPED;
    if (one.source) alGetSourcei(one.source, AL_SOURCE_STATE, &state);
    return state == AL_PLAYING;
}

template <class Test>
void end_if(Test test) {
    std::erase_if(voices, [&](playback& one) {
        if (!test(one)) return false;
        disconnect(one);
        return true;
    });
}

// No source may still use the buffer. Dropping the future waits for a decoding under way, as
// futures from std::async do.
void forget_buffer(clip& what) {
    if (what.buffer) alDeleteBuffers(1, &what.buffer);
    what.buffer = 0;
    what.decoding = {};
}

void open_output(ALCdevice* opened, std::vector<ALCint> wishes) {
    wishes.insert(wishes.end(), {ALC_FREQUENCY, sample_rate, ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, 0});
    device = opened;
    context = alcCreateContext(device, wishes.data());
    if (!context || !alcMakeContextCurrent(context)) log_warning("The sound device cannot be used.");
    else alListenerf(AL_GAIN, overall_gain);
}

void close_output() {
    // From the inside out: sources, their buffers, the context, then the device. The voices stay
    // in the list for the next card.
    for (playback& one : voices) disconnect(one);
    for (auto& [name, what] : clips) forget_buffer(what);
    alcMakeContextCurrent(nullptr);
    if (context) alcDestroyContext(context);
    if (device) alcCloseDevice(device);
    context = nullptr;
    device = nullptr;
}

// At its first call OpenAL chooses the sound server, or the bare cards, and keeps to that. So SDL, which looks anew
// each time, says first whether there is anything. What only the player's own ALSA settings name, it has to try; where
// there is nothing, ALSA says so in the terminal, so it tries only once.
ALCdevice* find_card(bool tries_default) {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO)) return nullptr;
    bool exists = SDL_GetNumAudioDevices(false) > 0;
    if (!exists && tries_default) {
        const SDL_AudioSpec any{.freq = sample_rate, .format = AUDIO_S16SYS, .channels = 2, .samples = 1024};
        const SDL_AudioDeviceID found = SDL_OpenAudioDevice(nullptr, false, &any, nullptr, 0);
        exists = found > 0;
        if (exists) SDL_CloseAudioDevice(found);
    }
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    return exists ? alcOpenDevice(nullptr) : nullptr;
}

// The headphones were pulled out, say, or the sound server started late: plays on with what the machine has now.
void follow_card(double seconds) {
    ALCint connected = ALC_TRUE;
    // Without a device connected stays true, and the search below goes on. After a loss next_look
    // is 0, so a search starts in the same call; after one in vain the next waits 3 s.
    if (device) alcGetIntegerv(device, ALC_CONNECTED, 1, &connected);
    if (!connected) {
        log_warning("The sound device is gone.");
        close_output();
        next_look = 0;
    }
    if (device) return;
    if (!next_card.valid()) {
        if ((next_look -= seconds) > 0) return;
        next_look = 3;
        next_card = std::async(std::launch::async, find_card, !found_none);
    } else if (next_card.wait_for(std::chrono::seconds{0}) == std::future_status::ready) {
        ALCdevice* found = next_card.get();
        if (!found && !std::exchange(found_none, true))
            log_warning("No sound device: the game is silent until one comes.");
        if (!found) return;
        found_none = false;
        open_output(found, {ALC_HRTF_SOFT, ALC_FALSE});
        for (playback& one : voices) connect(one);
    }
}

void read_index(const std::string& folder) {
    std::ifstream index{folder + "/index"};
    if (!index) log_error("{}/index is missing: no sounds", folder);
    for (std::string line; std::getline(index, line);) {
        std::istringstream columns{line};
        std::string name, group;
        clip what;
        // A line such as "horn effects 1.5" makes the clip horn from horn.ogg; the group is read
        // merely to get past it. The length given here, not the file's own, decides between
        // decoding and streaming. Of two lines with one name the first counts.
        if (line.starts_with('#') || !(columns >> name >> group >> what.seconds)) continue;
        what.path = folder + "/" + name + ".ogg";
        clips.emplace(std::move(name), std::move(what));
    }
}

}  // namespace

// --- Sounds.

sound sound::named(std::string_view name) {
    static std::set<std::string, std::less<>> names;  // kept for ever: sounds only point at them
    auto known = names.find(name);
    sound made;
    made.name_ = known != names.end() ? *known : *names.emplace(name).first;
    return made;
}

bool sound::exists() const { return find_clip(name_); }

double sound::length() const {
    named_clip* known = find_clip(name_);
    return known ? known->second.seconds : 0;
}

voice play(sound what, const playing& how) {
    named_clip* known = find_clip(what.name());
    if (!known) return -1;
    if (voices.size() >= most_voices) {
        // Finds the oldest of those with the lowest priority. With all voices at priority 5 a new
        // 5 takes the place of the oldest, while a new 4 is turned away with -1.
        auto least = std::ranges::min_element(voices, {}, [](const playback& one) { return one.how.priority; });
        if (least->how.priority > how.priority) return -1;
        stop(least->number);
    }
    playback& one = voices.emplace_back(playback{.number = ++last_voice, .what = known, .how = how});
    one.gain.set(how.gain, 0);
    connect(one);
    return last_voice;
}

void stop(voice which) {
    end_if([&](const playback& one) { return one.number == which; });
}

void stop(sound what) {
    end_if([&](const playback& one) { return one.what->first == what.name(); });
}

bool is_playing(sound what) {
    return std::ranges::any_of(voices, [&](const playback& one) { return one.what->first == what.name(); });
}

bool is_playing(voice which) { return find_voice(which); }

std::vector<std::string> audible_sounds() {
    std::vector<std::string> names;
    for (playback& one : voices)
        if (one.loudness() > 0) names.push_back(one.what->first);
    return names;
}

void set_gain(sound what, double gain, double glide_ms) {
    // This gain belongs to the sound and multiplies that of its voices, later ones too: 0.5 and
    // 0.8 give 0.4. update_audio() passes it on to OpenAL.
    if (named_clip* known = find_clip(what.name())) known->second.gain.set(gain, glide_ms);
}

void set_gain(voice which, double gain, double glide_ms) {
    if (playback* one = find_voice(which)) one->gain.set(gain, glide_ms);
}

double gain_of(sound what) {
    named_clip* known = find_clip(what.name());
    return known ? known->second.gain.value : 0;
}

double gain_of(voice which) {
    playback* one = find_voice(which);
    return one ? one->gain.value : 0;
}

void set_pitch(voice which, double pitch) {
    playback* one = find_voice(which);
    if (!one || one->how.pitch == pitch) return;
    one->how.pitch = pitch;
    if (one->source) alSourcef(one->source, AL_PITCH, float(pitch));
}

void set_position(voice which, double seconds) {
    playback* one = find_voice(which);
    if (!one) return;
    one->position = std::clamp(seconds, 0.0, one->what->second.seconds);
    if (one->file) {
        // The ring still holds up to a second from the old place, so the stream is made anew at
        // the new one.
        disconnect(*one);
        connect(*one);
    } else if (one->source) {
        alSourcef(one->source, AL_SEC_OFFSET, float(one->position));
    }
}

double position_of(voice which) {
    playback* one = find_voice(which);
    return one ? one->position : 0;
}

// --- The engine's calls.

void start_audio(bool silent, const std::string& folder) {
    end_audio();
    read_index(folder);
    // No card is opened here: the first update_audio() begins the search. When silent, voices
    // still run by their clocks and end in time.
    wants_card = !silent;
}

void start_audio_in_memory(const std::string& folder) {
    end_audio();
    read_index(folder);
    auto open = LPALCLOOPBACKOPENDEVICESOFT(alcGetProcAddress(nullptr, "alcLoopbackOpenDeviceSOFT"));
    render = LPALCRENDERSAMPLESSOFT(alcGetProcAddress(nullptr, "alcRenderSamplesSOFT"));
    // wants_card stays false, so no real card is looked for. Float and stereo must match heard,
    // which takes two floats a frame.
    open_output(open(nullptr), {ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT, ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT});
}

const std::vector<float>& heard_sound() { return heard; }

void pause_sounds(bool now) {
    if (now == paused) return;
    paused = now;
    if (!context) return;
    auto change =
        LPALCDEVICEPAUSESOFT(alcGetProcAddress(device, paused ? "alcDevicePauseSOFT" : "alcDeviceResumeSOFT"));
    if (change) change(device);
}

void update_audio(double seconds) {
    if (paused) return;
    if (wants_card) follow_card(seconds);
    for (auto& [name, what] : clips) {
        what.gain.step(seconds);
        // Counts for all clips first; the pass over the voices sets it back to 0 for those in use.
        // So a buffer freed below has no voice on it.
        what.idle += seconds;
    }
    end_if([&](playback& one) {
        clip& what = one.what->second;
        what.idle = 0;
        one.gain.step(seconds);
        one.position += seconds * one.how.pitch;
        if (context && !one.source) {
            // A sound that had to wait for its decoding starts from its beginning, or its first
            // moments would be lost. A loop joins in where its clock stands.
            if (!one.how.loop) one.position = 0;
            connect(one);
        }
        if (one.source) set_loudness(one);
        if (one.file) one.file->feed(one.source);
        if (one.how.loop && what.seconds > 0) one.position = std::fmod(one.position, what.seconds);
        // Both must be over, since the card may lag behind the clock. Without a source the clock
        // alone decides. Loops wait for stop().
        return !one.how.loop && one.position >= what.seconds && !still_sounds(one);
    });
    for (auto& [name, what] : clips)
        if (what.buffer && what.idle > keep_silent) forget_buffer(what);
    if (render && context) {
        // Comes after the voices are brought up to date. 1/60 s makes 800 frames, that is 1600
        // floats.
        heard.resize(std::size_t(std::lround(seconds * sample_rate)) * 2);
        render(device, heard.data(), ALCsizei(heard.size() / 2));
    }
}

void end_audio() {
    // Waits for a search under way and takes over what it found, so that close_output() closes it.
    // No open device is overwritten, as a search runs only while there is none. Voices are cleared
    // before the clips they point to; last_voice is kept, so old numbers do not fit new voices.
    if (next_card.valid()) device = next_card.get();
    close_output();
    wants_card = found_none = false, next_look = 0;
    voices.clear();
    clips.clear();
    render = nullptr;
    paused = false;
}

}  // namespace tavrelo
