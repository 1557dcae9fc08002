// Scenery that rushes past: smeared along the road, up to 20 pixels.
uniform float u_intensity;

vec4 shaded() {
    vec4 sum = vec4(0.0);
    for (int i = -3; i <= 3; i++) sum += color_at(v_uv + vec2(float(i) * u_intensity * 3.0 * texel().x, 0.0));
    return sum / 7.0;
}
