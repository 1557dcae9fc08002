/*
 * Carries out a recorded list of quads with OpenGL and keeps the programs, buffers and surfaces
 * this takes. draw_list_now sends the corners, walks through the runs while changing mostly what
 * differs from the run before, and then deletes what was dropped meanwhile. A program is put
 * together from a paint kind, an effect's text and a mask flag when it is first needed. Colors are
 * premultiplied from the vertex shader on, and the mixing relies on that. Without a started card,
 * making a texture gives 0 and drawing is skipped.
 */
#include "engine/gpu.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/files.h"
#include "engine/log.h"
#include "engine/system.h"

namespace tavrelo {

namespace {

// --- Programs. Corners come in pixels of the canvas or the surface.

constexpr const char* place_corner = R"(
uniform vec4 u_target;  // how far a pixel is from the next one, and where the first lies
in vec2 a_at;
void place() { gl_Position = vec4(a_at * u_target.xy + u_target.zw, 0.0, 1.0); }
vec4 premultiplied(vec4 color) { return vec4(color.rgb * color.a, color.a); }
)";

struct paint_source {
    const char* vertex;
    const char* fragment;
};
constexpr const char* picture_vertex = R"(
in vec2 a_uv; in vec4 a_tint;
out vec2 v_uv; out vec4 v_tint;
void main() { place(); v_uv = a_uv; v_tint = premultiplied(a_tint); }
)";
constexpr paint_source paint_sources[] = {
    // picture
    {picture_vertex,
     R"(
uniform sampler2D u_texture;
in vec2 v_uv; in vec4 v_tint;
vec2 texel() { return 1.0 / vec2(textureSize(u_texture, 0)); }
vec4 color_at(vec2 uv) { return texture(u_texture, ON_FRAME(uv), sharper) * v_tint; }
)"},
    // silhouette
    {picture_vertex,
     R"(
uniform sampler2D u_texture;
in vec2 v_uv; in vec4 v_tint;
vec2 texel() { return 1.0 / vec2(textureSize(u_texture, 0)); }
vec4 color_at(vec2 uv) { return texture(u_texture, ON_FRAME(uv), sharper).a * v_tint; }
)"},
    // letter: the field's first value is the distance from the letter's edge, the second the distance as a square grows
    {R"(
uniform float u_pixels;
in vec2 a_uv, a_reach; in vec4 a_fill, a_outline;
out vec2 v_uv; out vec4 v_fill, v_outline; out vec3 v_edge;
void main() {
    place();
    v_uv = a_uv;
    v_fill = premultiplied(a_fill);
    v_outline = premultiplied(a_outline);
    float reach = a_reach.x * u_pixels;
    v_edge = vec3(reach, 0.5 - 0.5 * reach, 0.5 - 0.5 * reach + a_reach.y * u_pixels);
}
)",
     R"(
uniform sampler2D u_texture;
in vec2 v_uv; in vec4 v_fill, v_outline; in vec3 v_edge;
vec2 texel() { return vec2(0.0); }
vec4 color_at(vec2 uv) {
    vec2 share = clamp(texture(u_texture, v_uv).rg * v_edge.x + v_edge.yz, 0.0, 1.0);
    return v_fill * share.r + v_outline * share.g * (1.0 - share.r);
}
)"},
    // shape
    {R"(
uniform float u_pixels;
in vec4 a_form, a_more; in vec4 a_fill;
out vec4 v_form; out vec3 v_more; out vec4 v_fill;
void main() {
    place();
    v_form = a_form * u_pixels;
    v_more = vec3(a_more.xy * u_pixels, a_more.z);
    v_fill = premultiplied(a_fill);
}
)",
     R"(
in vec4 v_form; in vec3 v_more; in vec4 v_fill;
vec2 texel() { return vec2(0.0); }
float outside() {  // px from the form's edge
    vec2 at = v_form.xy, half_size = v_form.zw;
    if (v_more.z > 1.5) return -min(min(at.x, at.y), half_size.x);
    if (v_more.z > 0.5) {
        vec2 unit = at / half_size;
        float far = length(unit);
        return far * (far - 1.0) / max(length(unit / half_size), 0.00001);
    }
    vec2 over = abs(at) - half_size + v_more.x;
    float most = max(over.x, over.y);
    return (v_more.x > 0.0 && most > 0.0 ? length(max(over, 0.0)) : most) - v_more.x;
}
vec4 color_at(vec2 uv) {
    float line = v_more.y;
    float share = line > 0.0 ? min(line * 0.5 + 0.5 - abs(outside()), min(line, 1.0)) : 0.5 - outside();
    return v_fill * clamp(share, 0.0, 1.0);
}
)"},
};

// An effect's text takes the place of this one and must define shaded() too; color_at, texel and
// v_uv are there for it with every kind of paint.
constexpr const char* plain_shader = "vec4 shaded() { return color_at(v_uv); }\n";
constexpr const char* plain_main = "void main() { result = shaded(); }\n";
// A mask leaves its mark in the stencil only, and a discarded pixel leaves none, so the mask's
// edge lies where the alpha passes one half.
constexpr const char* masking_main = "void main() { if (shaded().a < 0.5) discard; result = vec4(0.0); }\n";

// An id of 0 means that the program could not be built. A location of -1 does no harm: OpenGL
// ignores values set there.
struct program {
    GLuint id = 0;
    GLint target = -1, pixels = -1, bounds = -1;
};

// used tells whether the number is taken. has_content is false until the first begin_surface and
// again after the context has gone: then it must be drawn anew.
struct surface_store {
    int width = 0, height = 0;
    GLuint framebuffer = 0, texture = 0, stencil = 0;
    bool used = false, has_content = false;
};

// What is kept here dies with the context, so start_gpu and end_gpu reset it as a whole.
struct graphics_card {
    bool started = false;
    bool embedded = true;  // OpenGL ES; else the desktop's
    std::map<int, program> programs;
    GLuint arrays[3] = {}, buffers[3] = {}, indices = 0;
    std::uint32_t indexed_quads = 0;
    std::vector<GLuint> dropped_textures;
    surface_store copy;                  // of the canvas
    std::map<GLuint, point> full_sizes;  // of the textures that have smaller copies
    GLuint full_size_only = 0;           // a sampler
};
graphics_card card;
std::vector<surface_store> surfaces(1);  // the first stands for the screen
std::vector<int> dropped_surfaces;

struct shader_source {
    std::string name, text;
};
// A shader's number is its place here, so entries are added at the end and not removed. Number 0
// is the plain one, and the empty name finds it.
std::vector<shader_source> shaders{{"", plain_shader}};

struct attribute {
    const char* name;
    GLint count;
    GLenum type;
};
constexpr GLenum bytes = GL_UNSIGNED_BYTE, reals = GL_FLOAT;
// Order and sizes must match the members of the corner types, as start_gpu works out the offsets
// from these lists: for pictures 0, 8 and 16, with 20 bytes a corner.
const std::vector<attribute> picture_attributes{{"a_at", 2, reals}, {"a_uv", 2, reals}, {"a_tint", 4, bytes}};
const std::vector<attribute> letter_attributes{
    {"a_at", 2, reals}, {"a_uv", 2, reals}, {"a_fill", 4, bytes}, {"a_outline", 4, bytes}, {"a_reach", 2, reals}};
const std::vector<attribute> shape_attributes{
    {"a_at", 2, reals}, {"a_form", 4, reals}, {"a_more", 3, reals}, {"a_fill", 4, bytes}};

const std::vector<attribute>& attributes_of(paint kind) {
    if (kind == paint::letter) return letter_attributes;
    return kind == paint::shape ? shape_attributes : picture_attributes;
}
int list_of(paint kind) { return kind == paint::letter ? 1 : kind == paint::shape ? 2 : 0; }

GLuint compile(GLenum stage, const std::string& text, const std::string& name) {
    GLuint shader = glCreateShader(stage);
    const std::string whole = (card.embedded ? "#version 300 es\nprecision highp float;\n" : "#version 330\n") + text;
    const char* source = whole.c_str();
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    GLint sound = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &sound);
    if (sound) return shader;
    char faults[400] = "";
    glGetShaderInfoLog(shader, sizeof faults, nullptr, faults);
    std::string_view first = faults;
    log_error("shaders/{}.frag: {}", name, first.substr(0, first.find('\n')));
    glDeleteShader(shader);
    return 0;
}

program build(paint kind, int shader, bool masking) {
    const paint_source& source = paint_sources[int(kind)];
    const shader_source& effect = shaders[std::size_t(shader)];
    GLuint vertex = compile(GL_VERTEX_SHADER, std::string{place_corner} + source.vertex, "");
    std::string text = "out vec4 result;\nuniform vec4 u_uvBounds;\nvec4 shaded();\n";
    text += "const float sharper = -0.5;\n";  // a picture's smaller copies serve only below half its size
    text += shader ? "#define ON_FRAME(uv) clamp(uv, u_uvBounds.xy, u_uvBounds.zw)\n" : "#define ON_FRAME(uv) uv\n";
    text += source.fragment;
    // The plain shader names v_uv, which the shape's corners do not carry.
    if (kind == paint::shape) text += "const vec2 v_uv = vec2(0.0);\n";
    text += masking ? masking_main : plain_main;
    GLuint fragment = compile(GL_FRAGMENT_SHADER, text + "#line 1\n" + effect.text, effect.name);
    program made;
    if (!vertex || !fragment) return made;
    made.id = glCreateProgram();
    glAttachShader(made.id, vertex);
    glAttachShader(made.id, fragment);
    GLuint place = 0;
    // Places go by the order of the attributes, just as start_gpu numbers them in the vertex
    // arrays. They count only when bound before linking.
    for (auto& each : attributes_of(kind)) glBindAttribLocation(made.id, place++, each.name);
    glLinkProgram(made.id);
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    made.target = glGetUniformLocation(made.id, "u_target");
    made.pixels = glGetUniformLocation(made.id, "u_pixels");
    made.bounds = glGetUniformLocation(made.id, "u_uvBounds");
    return made;
}

const program& program_for(paint kind, int shader, bool masking) {
    // Four kinds with and without masking make 8 keys a shader: shader 2 with a letter and a mask
    // is 16 + 4 + 1 = 21. A failed program is kept as well, so a broken shader is compiled and
    // logged once for a key, not in each frame.
    auto [found, is_new] = card.programs.try_emplace(shader * 8 + int(kind) * 2 + masking);
    if (is_new) found->second = build(kind, shader, masking);
    return found->second;
}

// --- Drawing a list.

template <class Corner>
void upload(paint kind, const quad_list<Corner>& quads) {
    glBindBuffer(GL_ARRAY_BUFFER, card.buffers[list_of(kind)]);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(quads.bytes()), quads.data(), GL_STREAM_DRAW);
    if (quads.count() <= card.indexed_quads) return;
    // The index buffer serves all three lists and only grows, to twice the need, so that this
    // happens seldom. Quad 1 gets 4, 5, 6, 6, 7, 4: two triangles from four corners.
    card.indexed_quads = quads.count() * 2;
    std::vector<std::uint32_t> indices;
    for (std::uint32_t corner = 0; corner < card.indexed_quads * 4; corner += 4)
        for (std::uint32_t each : {0, 1, 2, 2, 3, 0}) indices.push_back(corner + each);
    // GL_ELEMENT_ARRAY_BUFFER would change the vertex array bound at the time, this target does
    // not. The arrays keep naming the same buffer and see its new contents.
    glBindBuffer(GL_COPY_WRITE_BUFFER, card.indices);
    glBufferData(GL_COPY_WRITE_BUFFER, GLsizeiptr(indices.size() * 4), indices.data(), GL_STATIC_DRAW);
}

// Where a state's drawing lands: on a part of the window or on a surface.
struct target_place {
    canvas_place area;
    double pixels;  // for one of the canvas
    bool upwards;   // the window's rows count from below

    explicit target_place(int target) {
        if (target) {
            auto& surface = surfaces[std::size_t(target)];
            area = {0, 0, surface.width, surface.height}, pixels = 1, upwards = false;
        } else {
            area = canvas_on_window, pixels = area.width / canvas_width, upwards = true;
        }
    }
};

void set_target(int target) {
    target_place place{target};
    glBindFramebuffer(GL_FRAMEBUFFER, surfaces[std::size_t(target)].framebuffer);
    glViewport(place.area.x, place.area.y, place.area.width, place.area.height);
}

void set_clip(const drawing_state& state) {
    target_place place{state.target};
    auto pixel = [&](double at, int most) {
        return int(std::lround(std::clamp(at * place.pixels, 0.0, double(most))));
    };
    int left = pixel(state.clip.left, place.area.width), right = pixel(state.clip.right, place.area.width);
    int top = pixel(state.clip.top, place.area.height), bottom = pixel(state.clip.bottom, place.area.height);
    // On the window glScissor counts from below: in an area 720 high, a bottom at 200 begins at
    // row 520. A clip turned inside out gets size 0, as a negative size is an error and would
    // leave the old clip standing.
    glScissor(place.area.x + left, place.area.y + (place.upwards ? place.area.height - bottom : top),
              std::max(right - left, 0), std::max(bottom - top, 0));
}

void set_mixing(const drawing_state& state) {
    // The colors are premultiplied, so normal mixing takes the source whole. Adding leaves the
    // target's alpha as it was. The last case adds no color and only takes away from the target by
    // the source's alpha.
    if (state.replace) glBlendFunc(GL_ONE, GL_ZERO);
    else if (state.blend == blend_mode::normal) glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    else if (state.blend == blend_mode::add) glBlendFuncSeparate(GL_ONE, GL_ONE, GL_ZERO, GL_ONE);
    else glBlendFunc(GL_ZERO, GL_ONE_MINUS_SRC_ALPHA);

    bool masking = state.mask != drawing_state::free;
    glColorMask(!masking, !masking, !masking, !masking);
    if (!masking && !state.masks) {
        glDisable(GL_STENCIL_TEST);
        return;
    }
    glEnable(GL_STENCIL_TEST);
    // state.masks is the count that the stencil must hold for a pixel to be drawn. A shape that is
    // added raises the count by one only where it was full already, so masks nest and what they
    // have in common remains; the stencil's 8 bits allow 255 of them.
    glStencilFunc(GL_EQUAL, state.masks, 0xff);
    constexpr GLenum changes[] = {GL_KEEP, GL_INCR, GL_DECR};
    glStencilOp(GL_KEEP, GL_KEEP, changes[state.mask]);
}

void set_program(const draw_list& list, const run& part, const program& chosen) {
    const drawing_state& state = list.state_of(part);
    glUseProgram(chosen.id);
    target_place place{state.target};
    double width = place.area.width / place.pixels, height = place.area.height / place.pixels;
    float up = place.upwards ? -1 : 1;
    // Maps the width to -1..1 and turns y round for the window: on a canvas 360 high, y = 0 gives
    // 1 and y = 360 gives -1. On a surface y = 0 gives -1, so the first row of its texture is the
    // top one.
    glUniform4f(chosen.target, float(2 / width), float(2 / height) * up, -1, -up);
    glUniform1f(chosen.pixels, float(place.pixels));
    if (!state.shader) return;
    // Bounds and uniforms can differ between runs of one program, so draw_runs comes here for each
    // run with a shader. A name the program does not use gets location -1 and is ignored.
    glUniform4fv(chosen.bounds, 1, part.bounds.data());
    for (std::size_t i = 0; i < state.uniform_count; i++) {
        auto& each = list.uniforms[state.first_uniform + i];
        glUniform1f(glGetUniformLocation(chosen.id, each.name), each.value);
    }
}

// OpenGL ignores the deletion of name 0, so a surface that was never begun may come here as well.
// The reset also frees its number for make_surface.
void delete_surface(surface_store& gone) {
    if (card.started) {
        glDeleteFramebuffers(1, &gone.framebuffer);
        glDeleteRenderbuffers(1, &gone.stencil);
        glDeleteTextures(1, &gone.texture);
    }
    gone = {};
}

void create_store(surface_store& made) {
    made.texture = make_texture(texture_kind::picture, made.width, made.height, nullptr);
    glGenRenderbuffers(1, &made.stencil);
    glBindRenderbuffer(GL_RENDERBUFFER, made.stencil);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, made.width, made.height);
    glGenFramebuffers(1, &made.framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, made.framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, made.texture, 0);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, made.stencil);
    glClearColor(0, 0, 0, 0);
    // New storage may hold anything. A clear obeys the clip and the color mask, which draw_runs
    // leaves open at its end.
    glClear(GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

// 0 when it cannot be had.
GLuint copy_screen() {
    const canvas_place& area = canvas_on_window;
    surface_store& copy = card.copy;
    const bool is_new = copy.width != area.width || copy.height != area.height;
    if (is_new) {
        delete_surface(copy);
        copy = {.width = area.width, .height = area.height};
        copy.texture = make_texture(texture_kind::picture, copy.width, copy.height, nullptr);
        // Old errors are taken away, so that the question after the copy hears only of the copy.
        // It is asked once for each new size, and has_content remembers the outcome.
        while (glGetError()) {}
    }
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glBindTexture(GL_TEXTURE_2D, copy.texture);
    glCopyTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, area.x, area.y, area.width, area.height);  // also of a smoothed window
    if (is_new) copy.has_content = !glGetError();
    if (is_new && !copy.has_content) log_error("The screen cannot be copied: it shows without its effects.");
    return copy.has_content ? copy.texture : 0;
}

// Choosing among the smaller copies of a picture is a third of the work without a graphics card, and most are drawn too
// large for any of them.
bool needs_smaller_copies(const draw_list& list, const run& part) {
    auto size = card.full_sizes.find(part.texture);
    if (list_of(part.kind) != list_of(paint::picture) || size == card.full_sizes.end()) return false;
    double pixels = target_place{list.state_of(part).target}.pixels;
    auto halved = [&](const picture_corner& a, const picture_corner& b) {
        double u = (a.u - b.u) * size->second.x, v = (a.v - b.v) * size->second.y;
        double x = (a.x - b.x) * pixels, y = (a.y - b.y) * pixels;
        // Compares squared lengths and is true for more than two texels to a pixel. 100 texels on
        // 40 px give 10000 > 6400; on 60 px 10000 is less than 14400.
        return u * u + v * v > 4 * (x * x + y * y);
    };
    const picture_corner* quad = list.pictures.data() + 4 * part.first;
    for (std::uint32_t i = 0; i < part.count; i++, quad += 4)
        if (halved(quad[0], quad[1]) || halved(quad[0], quad[3])) return true;
    return false;
}

void draw_runs(const draw_list& list) {
    upload(paint::picture, list.pictures);
    upload(paint::letter, list.letters);
    upload(paint::shape, list.shapes);
    glEnable(GL_SCISSOR_TEST);
    glEnable(GL_BLEND);

    const run* last = nullptr;
    for (const run& part : list.runs) {
        const drawing_state& state = list.state_of(part);
        // Surfaces are drawn even while the canvas is not watched, since their content is kept for
        // later.
        if (!state.target && !canvas_is_watched) continue;
        const GLuint texture = part.texture == screen_so_far ? copy_screen() : part.texture;
        if (!texture && part.texture) {
            // copy_screen has bound another framebuffer and texture, so the next run must set
            // everything anew.
            last = nullptr;
            continue;
        }
        bool new_state = !last || last->state != part.state;
        if (!last || list.state_of(*last).target != state.target) set_target(state.target);
        if (new_state) set_clip(state), set_mixing(state);
        const program* chosen = &program_for(part.kind, state.shader, state.mask == drawing_state::adds_shape);
        if (!chosen->id) chosen = &program_for(part.kind, 0, state.mask == drawing_state::adds_shape);
        if (new_state || last->kind != part.kind || state.shader) set_program(list, part, *chosen);
        if (!last || last->texture != part.texture) glBindTexture(GL_TEXTURE_2D, texture);
        // A bound sampler overrides the texture's own filter, so the run then reads the full size
        // only.
        glBindSampler(0, needs_smaller_copies(list, part) ? 0 : card.full_size_only);
        if (!last || list_of(last->kind) != list_of(part.kind)) glBindVertexArray(card.arrays[list_of(part.kind)]);
        // Six indices of 4 bytes a quad: quad 10 begins at byte 240.
        glDrawElements(GL_TRIANGLES, GLsizei(part.count * 6), GL_UNSIGNED_INT,
                       reinterpret_cast<const void*>(std::uintptr_t(part.first) * 24));
        last = &part;
    }
    glBindVertexArray(0);
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_STENCIL_TEST);
    glColorMask(true, true, true, true);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

}  // namespace

bool start_gpu() {
    fit_heap_to_drawing();
    card = {};
    card.embedded = !epoxy_is_desktop_gl();
    if (epoxy_gl_version() < (card.embedded ? 30 : 33)) {
        log_error("OpenGL ES 3.0 is needed, this machine offers {}",
                  reinterpret_cast<const char*>(glGetString(GL_VERSION)));
        return false;
    }
    card.started = true;
    if (card.embedded && epoxy_has_gl_extension("GL_EXT_sRGB_write_control")) glDisable(GL_FRAMEBUFFER_SRGB);
    glGenVertexArrays(3, card.arrays);
    glGenBuffers(3, card.buffers);
    glGenBuffers(1, &card.indices);
    for (paint kind : {paint::picture, paint::letter, paint::shape}) {
        glBindVertexArray(card.arrays[list_of(kind)]);
        glBindBuffer(GL_ARRAY_BUFFER, card.buffers[list_of(kind)]);
        // The vertex array remembers this binding, so draw_runs need only bind the array.
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, card.indices);
        auto& attributes = attributes_of(kind);
        auto size_of = [](const attribute& each) { return each.count * (each.type == bytes ? 1 : 4); };
        GLsizei corner = 0;
        for (auto& each : attributes) corner += size_of(each);
        GLuint place = 0;
        std::uintptr_t offset = 0;
        for (auto& each : attributes) {
            glEnableVertexAttribArray(place);
            glVertexAttribPointer(place++, each.count, each.type, each.type == bytes, corner,
                                  reinterpret_cast<const void*>(offset));
            offset += std::uintptr_t(size_of(each));
        }
    }
    glBindVertexArray(0);
    glGenSamplers(1, &card.full_size_only);
    glSamplerParameteri(card.full_size_only, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glSamplerParameteri(card.full_size_only, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glSamplerParameteri(card.full_size_only, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    // By default rows begin at multiples of 4 bytes, but a field 25 wide has rows of 50.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    return true;
}

// The context takes everything with it.
void end_gpu() {
    card = {};
    // Size and used stay, so numbers held elsewhere remain good and begin_surface makes the stores
    // anew.
    for (auto& each : surfaces) each.framebuffer = each.texture = each.stencil = 0, each.has_content = false;
}

bool gpu_started() { return card.started; }

// Bound, and without pixels yet.
static GLuint new_texture(bool smaller_copies) {
    GLuint made = 0;
    glGenTextures(1, &made);
    glBindTexture(GL_TEXTURE_2D, made);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, smaller_copies ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
    return made;
}

std::uint32_t make_texture(texture_kind kind, int width, int height, const std::uint8_t* pixels) {
    if (!card.started) return 0;
    // A picture without pixels is drawn into or copied into later, and smaller copies made now
    // would not follow its content.
    const bool field = kind == texture_kind::field, smaller_copies = !field && pixels;
    const GLuint made = new_texture(smaller_copies);
    glTexImage2D(GL_TEXTURE_2D, 0, field ? GL_RG8 : GL_RGBA8, width, height, 0, field ? GL_RG : GL_RGBA,
                 GL_UNSIGNED_BYTE, pixels);
    if (smaller_copies) {
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, 2);  // in smaller ones neighbours on a page would mix
        glGenerateMipmap(GL_TEXTURE_2D);
        glFinish();  // a software driver queues such work, and its queue would hold on to the texture long after its
                     // end
        card.full_sizes[made] = {double(width), double(height)};
    }
    return made;
}

slow_texture::slow_texture(int width, int height, std::vector<std::uint8_t> pixels)
    : width_{width}, height_{height}, sizes_{std::move(pixels)} {
    // Each size is half the one before, and each of its pixels the average of four, with 2 added
    // to round: 10, 11, 11 and 13 give 47 / 4 = 11. An odd last row or column is left out. part /
    // 4 * 8 steps over two pixels of the large size. No OpenGL is called here, so this needs no
    // context.
    for (std::size_t level = 1; level < sizes_.size(); level++, width /= 2, height /= 2) {
        const std::uint8_t* large = sizes_[level - 1].data();
        sizes_[level].resize(std::size_t(width / 2 * (height / 2) * 4));
        std::uint8_t* small = sizes_[level].data();
        for (int y = 0; y < height / 2; y++)
            for (int part = 0; part < width / 2 * 4; part++) {
                const std::uint8_t* from = large + y * 8 * width + part / 4 * 8 + part % 4;
                *small++ = std::uint8_t((from[0] + from[4] + from[width * 4] + from[width * 4 + 4] + 2) / 4);
            }
    }
}

// To be called until it gives false. A picture of 1024 by 1024 with three sizes takes one call for
// the storage, four with 256 rows each, and one for both smaller sizes together.
bool slow_texture::advance() {
    constexpr int pixels_of_slice = 1 << 18;
    // A side below 4 would come to 0 px in the third size.
    const int levels = std::min(width_, height_) < 4 ? 1 : int(sizes_.size());
    if (level_ == levels) return false;
    if (!texture) {
        texture = new_texture(true);
        glTexStorage2D(GL_TEXTURE_2D, levels, GL_RGBA8, width_, height_);
        card.full_sizes[texture] = {double(width_), double(height_)};
        return true;
    }
    const int width = width_ >> level_, height = height_ >> level_;
    const int rows = std::min(pixels_of_slice / width, height - row_);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexSubImage2D(GL_TEXTURE_2D, level_, 0, row_, width, rows, GL_RGBA, GL_UNSIGNED_BYTE,
                    sizes_[std::size_t(level_)].data() + row_ * width * 4);
    if ((row_ += rows) == height) level_++, row_ = 0;
    if (rows == height) advance();  // the smaller sizes of a small picture come along
    return true;
}

void change_texture(std::uint32_t texture, int x, int y, int width, int height, const std::uint8_t* pixels) {
    if (!texture) return;
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, GL_RG, GL_UNSIGNED_BYTE, pixels);
}

// Quads already in the list may still show the texture, so it is deleted only after the next
// draw_list_now.
void drop_texture(std::uint32_t texture) {
    if (texture) card.dropped_textures.push_back(texture);
}

void delete_texture(std::uint32_t texture) {
    if (card.started) glDeleteTextures(1, &texture);
    // OpenGL gives deleted names out again, and the next texture of this name may have no smaller
    // copies.
    card.full_sizes.erase(texture);
}

// Takes the first free number from 1 up, as 0 is the window. Nothing is made on the card before
// begin_surface, so this works without one, and surface_texture gives 0 until then.
int make_surface(int width, int height) {
    auto found = std::find_if(surfaces.begin() + 1, surfaces.end(), [](auto& each) { return !each.used; });
    if (found == surfaces.end()) found = surfaces.emplace(found);
    *found = {.width = width, .height = height, .used = true};
    return int(found - surfaces.begin());
}

void drop_surface(int surface) { dropped_surfaces.push_back(surface); }

bool surface_lost(int surface) { return !surfaces[std::size_t(surface)].has_content; }

void begin_surface(int surface) {
    auto& begun = surfaces[std::size_t(surface)];
    if (card.started && !begun.framebuffer) create_store(begun);
    begun.has_content = true;
}

std::uint32_t surface_texture(int surface) { return surfaces[std::size_t(surface)].texture; }

// A shader that cannot be read is stored under its name with the plain text, so it is logged once
// and drawing goes on. Faults in the text show only later, when build compiles it.
int find_shader(std::string_view name) {
    auto found = std::ranges::find(shaders, name, &shader_source::name);
    if (found != shaders.end()) return int(found - shaders.begin());
    std::string path = asset_path("shaders/" + std::string{name} + ".frag");
    file_content file = read_file(path);
    if (file.state != file_state::read) log_error("{}: there is no such shader", path);
    shaders.push_back({std::string{name}, file.state == file_state::read ? file.bytes : plain_shader});
    return int(shaders.size()) - 1;
}

void draw_list_now(draw_list& list) {
    if (card.started && !list.runs.empty()) draw_runs(list);
    // Done without a card too, or the list would grow with each frame. The deletions come after
    // the drawing, because its runs may use what was dropped.
    list.forget_quads();
    for (GLuint each : card.dropped_textures) delete_texture(each);
    card.dropped_textures.clear();
    for (int each : dropped_surfaces) delete_surface(surfaces[std::size_t(each)]);
    dropped_surfaces.clear();
}

std::vector<std::uint8_t> read_back(int surface) {
    if (!card.started) return {};
    target_place place{surface};
    auto& area = place.area;
    std::size_t row = std::size_t(area.width) * 4;
    std::vector<std::uint8_t> pixels(row * std::size_t(area.height));
    glBindFramebuffer(GL_FRAMEBUFFER, surfaces[std::size_t(surface)].framebuffer);
    glReadPixels(area.x, area.y, area.width, area.height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    // The window's rows come from below. Swapping them in pairs from both ends puts the top row
    // first, and a middle row stays where it is.
    if (place.upwards)
        for (std::size_t top = 0, low = std::size_t(area.height) - 1; top < low; top++, low--)
            std::swap_ranges(&pixels[top * row], &pixels[top * row] + row, &pixels[low * row]);
    return pixels;
}

}  // namespace tavrelo
