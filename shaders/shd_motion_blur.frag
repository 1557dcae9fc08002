// Scenery that rushes past: smeared sideways, the further the faster the car (u_intensity 0..1).
uniform float u_intensity;

vec4 shaded() {
    float pixel = 1.0 / float(textureSize(u_texture, 0).x);
    vec4 sum = vec4(0.0);
    for (int i = -6; i <= 6; i++) {
        float x = v_uv.x + float(i) * 4.0 * u_intensity * pixel;
        sum += color_at(vec2(clamp(x, u_uvBounds.x, u_uvBounds.z), v_uv.y));
    }
    return sum / 13.0;
}
