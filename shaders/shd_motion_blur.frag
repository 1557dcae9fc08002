// Scenery that rushes past: smeared along the road, up to 16 pixels. Every look at the picture costs a machine without
// a graphics card dearly, and so does a loop whose length is not fixed.
uniform float u_intensity;

vec4 shaded() {
    vec4 sum = vec4(0.0);
    for (int i = -2; i <= 2; i++) sum += color_at(v_uv + vec2(float(i) * u_intensity * 4.0 * texel().x, 0.0));
    return sum / 5.0;
}
